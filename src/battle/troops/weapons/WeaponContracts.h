#pragma once

#include "battle/UnitContracts.h"
#include "battle/troops/damage/Perks.h"

/// One attack on its way: a blow, an arrow, a shell, a jet of flame.
class ICannonBullet {
public:
    /// Sets out from `pos`, facing `directionPoint`, at the speed `startPowerForce`, for the point `to`.
    virtual void StartForce(int idSource, Vec3 pos, Vec3 directionPoint, float startPowerForce, Vec3 to,
                            const std::optional<DamagePerk>& damagePerk) = 0;

protected:
    ~ICannonBullet() = default;
};

/// Where a weapon's attacks come from. It owns them, or its pool does.
class ISourceWeapon {
public:
    /// Null when it has none to give.
    virtual Ref<ICannonBullet> Spawn() = 0;
    /// Nothing happens for null.
    virtual void Force(const Ref<ICannonBullet>& bullet, Vec3 targetPos) = 0;
    virtual void AddPerk(const PerkData& perkData) = 0;

protected:
    ~ISourceWeapon() = default;
};

/// Something that finds its own targets: a warrior, a gun with its crew.
class IWeapon {
public:
    virtual void Activate(const OwnerFilter& enemies, Side side) = 0;
    virtual void Deactivate() = 0;
    virtual void Fire(Vec3 targetPos) = 0;
    virtual void AddPerk(const PerkData& perkData) = 0;

protected:
    ~IWeapon() = default;
};
