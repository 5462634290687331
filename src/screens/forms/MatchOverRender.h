#pragma once

#include "foundation/animation/AnimationEventReciever.h"
#include "foundation/ui/Screen.h"

class MatchOverRenderSettings : public AnimationEventReciever {
public:
    float closeDurationSec = 1;

    void Fields(FieldVisitor& v) override;
};

/// Tints the edges of the screen by the outcome of a battle, beneath all other screens.
class MatchOverRender : public ScreenOf<MatchOverRenderSettings> {
public:
    explicit MatchOverRender(const Ref<Node>& pattern);

    void Open(bool win, bool draw);
    /// Calls back after `closeDurationSec`, unless an earlier callback still waits.
    void Close(std::function<void()> onFinish = {});

private:
    Timer close;
};
