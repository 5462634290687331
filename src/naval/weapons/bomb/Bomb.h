#pragma once

#include "battle/UnitContracts.h"
#include "engine/time/RoutineTask.h"
#include "naval/weapons/WeaponData.h"
#include "naval/weapons/bomb/BombRender.h"

namespace Tessaron {

/// The charge of a boat. It can also fly, though no boat throws it.
class Bomb final : public Tracked, public IPoolObject {
public:
    int IDSource;

    /// The blast hurts the registered objects that pass the filter, of whichever side.
    Bomb(int idSource, Owned<BombRender> render, BombData data, OwnerFilter filterDamage)
        : IDSource(idSource), data(std::move(data)), render(std::move(render)),
          filterDamage(std::move(filterDamage)) {}

    /// The targets within its radius are struck a moment later, one in each frame.
    void StartExplosion();

    /// Both only show it: where it lies and looks is up to its model.
    void Setup(Vec3 /*position*/, Vec3 /*directionPoint*/) const { render->Show(); }
    void StartForce(Vec3 position, Vec3 directionPoint, float /*startPower*/) const {
        Setup(position, directionPoint);
    }
    /// Flies the way its model faces until it strikes or has gone its distance. Then it is released or, where
    /// nobody listens, destroyed.
    Routine Move(float startPowerForce);
    Vec3 GetOffset(Vec3 dir, float timeSec, float power, float distFly) const;

    void SetParent(const Ref<Node>& parent) override { render->Transform()->SetParent(parent); }
    /// Takes the model away too.
    void Destroy();

private:
    Routine ExplosionUpdate();
    void Blast(const Node& victim) const;
    /// False where nobody wants it back.
    bool Release();

    BombData data;
    Owned<BombRender> render;
    OwnerFilter filterDamage;
    Task explosionTask;
};

} // namespace Tessaron
