#pragma once

#include "engine/scene/Component.h"

/// Tells when it is destroyed, with its node or alone.
class DestroyNotificator : public Component {
public:
    Event<> onDestroy;

    void OnDestroy() override { onDestroy.Raise(); }
};
