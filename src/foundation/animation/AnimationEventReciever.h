#pragma once

#include "engine/animation/ClipHost.h"

/// Hands on the texts ("opened", "closed", "done") of the clips that play on its node.
class AnimationEventReciever : public Component, public ClipListener {
public:
    Event<const std::string&> events;

    void CallEvent(const std::string& arg) override { events.Raise(arg); }
    void DestroyEvents() { events.Clear(); }
};
