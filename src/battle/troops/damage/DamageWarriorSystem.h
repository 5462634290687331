#pragma once

#include "battle/UnitContracts.h"
#include "battle/troops/damage/Fire.h"
#include "battle/troops/damage/Perks.h"
#include "foundation/entity/Health.h"
#include "foundation/impact/ImpactData.h"

/// Turns the hits on a troop's body into lost health, through its armour, its shield and its fire.
class DamageWarriorSystem : public Tracked {
public:
    /// When it catches fire, and when that has burnt down.
    Event<> onArson, onPutout;
    std::optional<ImmortalityPerk> immortalityPerk;
    DamageMultyPerk damageMultyPerk;

    /// Listens to the active receivers on and below `body`, once it is activated.
    DamageWarriorSystem(const Node& body, Ref<Health> health, const FireData& fireData, const ISide& owner,
                        std::vector<DamageArmor> armors, bool friendlyFire);

    bool IsActive() const { return isActive; }
    void Activate() { isActive = true; }
    /// Also ends its fire and its immortality.
    void Deactivate();

    /// Takes a fifth off all damage for half a second.
    void Shield();
    bool IsFire() const { return fire.IsActive(); }
    /// The last hit that counted, flames apart; all zero before the first.
    const ImpactData& LastDamageData() const { return lastHit; }
    Vec3 LastDamagePosition() const { return lastHit.pointWorldCollision; }
    const std::string& LastMaterial() const { return lastHit.materialObject1; }

protected:
    /// The unit of that id, if it can be a friend.
    virtual Ref<ISide> FindStriker(int id) const { return FindUnit(id).As<ISide>(); }

private:
    void Take(const ImpactData& hit);
    bool IsFromFriend(const ImpactData& hit) const;
    bool IsImmortal() const { return immortalityPerk && immortalityPerk->Immortality(); }
    void Ignite(float dose);
    void Hurt(float damage, bool throughArmor);

    Ref<Health> health;
    const ISide& owner;
    std::vector<DamageArmor> armors;
    bool friendlyFire;
    bool isActive = false;
    ImpactData lastHit;
    Fire fire;
    bool hasBurnt = false;
};
