#pragma once

#include "battle/Side.h"
#include "battle/troops/towers/TowerData.h"
#include "engine/scene/Node.h"

/// The neutral tower of the tower battle. So far it only stands there: it has neither crew nor cannons.
class RotateCannonTower : public Tracked {
public:
    RotateCannonTower(int /*idSource*/, Ref<Node> /*model*/, const TowerData&) {}

    void Activate(Side, float /*startAngle*/) {}
};
