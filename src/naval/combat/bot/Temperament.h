#pragma once

#include "engine/core/Random.h"

namespace Tessaron {

struct BaseConditionBot {
    /// The bounds of the chance by which a launch is shifted to the side.
    Vec2 offsetRespawn{0};
    /// The share of the price from which the kind is worth waiting for.
    float waitCost = 0;
};

struct DefenceShipConditionBot {
    BaseConditionBot baseData;
    int countEnemy = 0;
};

struct CapturerShipConditionBot {
    BaseConditionBot baseData;
    bool ignoreEmptyAreaForAttack = false;
};

struct AttackShipConditionBot {
    BaseConditionBot baseData;
    bool ignoreColonyCannonOnWay = false;
};

/// The habits of one bot, drawn once for its battle. The lower the player's rank, the more often it is
/// careless.
struct Temperament {
    int tacticShips = 0;
    DefenceShipConditionBot kamikazeCondition, pyroCondition, repaierCondition;
    AttackShipConditionBot frigCondition, linkorCondition, ramCondition;
    CapturerShipConditionBot occupierCondition, shunCondition;

    /// The percentage of bots that ignore what stands in a kind's way.
    static int BandOf(int rank);
    static Temperament Draw(int rank, Random& random);

    bool SendsGunShips() const { return tacticShips != 2; }
    bool SendsCaptureShips() const { return tacticShips != 0; }
};

} // namespace Tessaron
