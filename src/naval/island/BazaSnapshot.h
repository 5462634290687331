#pragma once

#include "battle/Side.h"
#include "engine/scene/Node.h"

namespace Tessaron {

class Baza;

// How an island stands, for whoever would follow it from outside. The game itself fills none of these.

struct TeamSnapshot {
    Side side = Side::None;

    FIELDS(side)
};

struct BazaSnapshot {
    float health = 0;
    TeamSnapshot ownerTeam;

    FIELDS(health, ownerTeam)
};

struct DisasterSnapshot {
    TeamSnapshot team;
    float damage = 0;
    Vec3 landing{0};

    FIELDS(team, damage, landing)
};

class DetectorLandingDisaster : public Component {};

struct BazaController {
    Ref<DetectorLandingDisaster> detectorLanding;
    BazaSnapshot snapshot;
    Ref<Baza> render;
    bool IsActive = false;

    void Activate(bool state) { IsActive = state; }
    void StartDetector() {}
    void StopDetector() {}
};

} // namespace Tessaron
