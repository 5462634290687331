#pragma once

#include "battle/troops/weapons/WeaponContracts.h"
#include "battle/troops/weapons/WeaponData.h"
#include "foundation/pool/IPoolObject.h"

/// A blow by hand: it lands at once on the first other unit straight ahead of its node.
class Sword final : public Tracked, public ICannonBullet, public IPoolObject {
public:
    int IDSource = 0; ///< Whose blow it is.

    Sword(Ref<Node> point, SwordData data) : point(std::move(point)), data(std::move(data)) {}

    /// For a moment after each blow; then it is released.
    bool IsActive() const { return release.IsInvoking(); }

    /// Readies it for a striker; the release after the last blow is called off.
    void Setup(int idSource, Vec3 pos, Vec3 directionPoint);
    void StartForce(int idSource, Vec3, Vec3, float, Vec3,
                    const std::optional<DamagePerk>& damagePerk) override;
    void SetParent(const Ref<Node>&) override {}

private:
    Ref<Node> point;
    SwordData data;
    Timer release;
};

/// Gives a warrior his blows.
class SourceHandAttack final : public Tracked, public ISourceWeapon {
public:
    SourceHandAttack(int idSource, const Ref<Node>& sourceModel, const SourceHandAttackData& data)
        : idSource(idSource), sword(sourceModel, data.swordData) {}

    /// Always the same one: a blow is over as soon as it begins.
    Ref<ICannonBullet> Spawn() override { return sword; }
    void Force(const Ref<ICannonBullet>& bullet, Vec3 targetPos) override;
    /// Anything but a damage perk takes away the one it has.
    void AddPerk(const PerkData& perkData) override { damagePerk = DamagePerk::From(perkData); }

private:
    int idSource;
    Sword sword;
    std::optional<DamagePerk> damagePerk;
};
