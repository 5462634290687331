/*
 * Turns impacts on a body into loss of health. Each hit passes the checks for activity and
 * friends, then either feeds the fire or goes to `Hurt`, where shield and armour scale it. Direct
 * hits leave their record in `lastHit`, which also decides the armour for later fires.
 */
#include "battle/troops/damage/DamageWarriorSystem.h"

#include "foundation/impact/ReceiveImpact.h"
#include "player/TroopKind.h"

DamageWarriorSystem::DamageWarriorSystem(const Node& body, Ref<Health> health, const FireData& fireData,
                                         const ISide& owner, std::vector<DamageArmor> armors,
                                         bool friendlyFire)
    : health(std::move(health)), owner(owner), armors(std::move(armors)), friendlyFire(friendlyFire),
      fire(fireData) {
    // Receivers are gathered once, so one added to the body later isn't heard.
    for (const auto& receiver : body.GetAllInChildren<ReceiveImpact>())
        receiver->onImpact.Add(*this, [this](const ImpactData& hit) { Take(hit); });
}

void DamageWarriorSystem::Deactivate() {
    isActive = false;
    fire.Deactivate();
    if (immortalityPerk)
        immortalityPerk->SetImmortality(false);
}

void DamageWarriorSystem::Shield() {
    // A new shield replaces the old one, so its time starts again and its factors don't multiply.
    damageMultyPerk = {.TimeDisable = The<Clock>().Time() + 0.5f, .Multy = 0.8f};
}

void DamageWarriorSystem::Take(const ImpactData& hit) {
    if (!isActive || (!friendlyFire && IsFromFriend(hit)))
        return;
    // Flames come before the test for immortality, so even an immortal unit catches fire. One that
    // burns already gets more time, but keeps the dose of the flame that lit it.
    if (hit.materialObject1 == HitMaterial::flame)
        return fire.IsActive() ? fire.AddFire() : Ignite(hit.mass);
    if (IsImmortal())
        return;
    // The hit must be stored first, because `Hurt` looks up the armour by the last material.
    lastHit = hit;
    Hurt(hit.mass, true);
}

bool DamageWarriorSystem::IsFromFriend(const ImpactData& hit) const {
    const auto striker = FindStriker(hit.idEntityDamager);
    return striker && striker->GetSide() == owner.GetSide();
}

// The first fire ignores armour; later ones go through that against whatever struck last.
void DamageWarriorSystem::Ignite(float dose) {
    const bool throughArmor = std::exchange(hasBurnt, true);
    fire.Activate(
        [this, dose, throughArmor] {
            // Asked at every dose, so immortality gained during a fire stops its damage without
            // putting it out.
            if (!IsImmortal())
                Hurt(dose, throughArmor);
        },
        [this] { onPutout.Raise(); });
    onArson.Raise();
}

void DamageWarriorSystem::Hurt(float damage, bool throughArmor) {
    const float coefficient = throughArmor ? ArmorCoefficient(armors, LastMaterial()) : 1;
    // A hit of 10 under a shield of 0.8 and armour of 0.5 takes 4.
    health->Decrease(damageMultyPerk.GetAmountDamage(damage) * coefficient);
}
