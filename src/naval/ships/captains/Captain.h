#pragma once

#include "battle/Side.h"
#include "engine/core/Event.h"
#include "engine/scene/Node.h"

namespace Tessaron {

/// Watches the water round a ship, and says when it shall sail and when stand. He never moves it himself.
class Captain : public Tracked {
public:
    Event<> onStartEngine, onStopEngine;

    /// Starts anew. `lookSide` is for those who can stop beside an enemy.
    virtual void Activate(Side side, bool lookSide) = 0;
    virtual void Deactivate() = 0;

protected:
    explicit Captain(Ref<Node> model) : ship(std::move(model)) {}

    /// Whether the ray meets a part of anybody who is not of that side.
    static bool MeetsEnemyOf(Side side, Vec3 pos, Vec3 dir, float distance, LayerMask ignoreLayer);

    const Ref<Node> ship;
};

} // namespace Tessaron
