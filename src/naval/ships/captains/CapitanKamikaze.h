#pragma once

#include "engine/time/RoutineTask.h"
#include "naval/ships/PartData.h"
#include "naval/ships/captains/Captain.h"

namespace Tessaron {

class IShip;

/// Sails until an enemy ship is near enough for the charge.
class CapitanKamikaze final : public Captain {
public:
    /// How near the first enemy in sight is: 0.2 at five times the distance of the detonation, 1 at that
    /// distance.
    Event<float> onDetectEnemy;

    CapitanKamikaze(Ref<Node> model, const CapitanKamikazeData& data)
        : Captain(std::move(model)), data(data) {}

    void Activate(Side side, bool) override;
    void Deactivate() override { lookEnemy.reset(); }

    bool IsEnemy(Vec3 pos, Vec3 dir) const {
        return MeetsEnemyOf(side, pos, dir, data.distanceLook, data.ignoreLayer);
    }

private:
    Routine CheckCanAttack();
    float DistanceTo(const IShip& other) const;
    Ref<IShip> FirstEnemyWithin(float reach) const;

    CapitanKamikazeData data;
    Side side = Side::None;
    Task lookEnemy;
};

} // namespace Tessaron
