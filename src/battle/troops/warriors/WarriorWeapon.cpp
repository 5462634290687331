/*
 * Picks the source of the attacks from the data and times their release. Fire spends the charge,
 * starts the clip and leaves the rest to CreateAttack, at once or after a delay. A weapon that
 * found no source ignores the order.
 */
#include "battle/troops/warriors/WarriorWeapon.h"

#include "battle/troops/weapons/SourceBullet.h"
#include "battle/troops/weapons/Sword.h"

namespace {

constexpr DamagePerk::Data shockPerk{
    .amountMult = 2, .duration = 0.1f, .typeDamage = static_cast<uint8_t>(TypeDamage::SHOCK_ATTACK)};

} // namespace

WarriorWeapon::WarriorWeapon(int idSource, const Ref<Node>& rootModel, const WarriorWeaponData& data)
    : Render(rootModel), data(data) {
    if (data.sourceHandAttack.useSource)
        source = Make<SourceHandAttack>(idSource, rootModel, data.sourceHandAttack);
    else if (data.sourceBullet.useSource && Render.Muzzle())
        source = Make<SourceBullet>(idSource, Render.Muzzle(), data.sourceBullet);
    LoadShell();
}

void WarriorWeapon::Fire(Vec3 targetPos) {
    if (!source || delayFire.IsInvoking())
        return;
    IsCharged = false;
    const int rank = data.sourceBullet.SpeedReloadRank;
    Render.Fire(rank);

    // The pace shortens the wait: 1 second becomes 0.5 at rank 4. Ranks below 2 count as 2 and
    // never lengthen it.
    const float delay = data.timeDelayAfterPlayRenderAnimation / WarriorRender::AttackPace(rank);
    if (delay > 0)
        delayFire = Timer::In(*this, delay, [this, targetPos] { CreateAttack(targetPos); });
    else
        CreateAttack(targetPos);
}

void WarriorWeapon::CreateAttack(Vec3 targetPos) {
    IsCharged = false;
    // Taking the shell leaves its place empty, which LoadShell needs before it lays the next.
    const auto attack = data.sourceBullet.viewShell ? std::exchange(shell, nullptr) : source->Spawn();
    // The shock is used up with the blow; he has to walk again to regain it.
    const bool shock = data.touchShockAttack && std::exchange(isShockAttackCharged, false);
    source->AddPerk(shock ? PerkData(shockPerk) : PerkData());
    source->Force(attack, targetPos);
}

void WarriorWeapon::LoadShell() {
    if (source && !shell && data.sourceBullet.viewShell)
        shell = source->Spawn();
}

void WarriorWeapon::AddPerk(const PerkData& perkData) {
    if (source)
        source->AddPerk(perkData);
}
