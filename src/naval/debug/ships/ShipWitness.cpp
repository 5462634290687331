/*
 * Gathers what one ship does from signals, such as hits on the enemy and shots, and from a routine
 * that compares positions and health frame by frame. The constructor attaches the listeners before
 * it starts the routine, whose test of the enemy's health leans on struckLast, which a listener
 * sets.
 */
#include "naval/debug/ships/ShipWitness.h"

#include "battle/strikes/ReceiveDisaster.h"
#include "engine/scene/Scene.h"
#include "foundation/impact/ReceiveImpact.h"
#include "naval/ships/arms/Battery.h"
#include "naval/ships/views/GunLooks.h"

namespace Tessaron {

ShipWitness::ShipWitness(const OpenSea& sea, Ref<BaseShip> watched, Ref<BaseShip> foe, Ref<BaseShip> friendly)
    : ship(std::move(watched)), enemy(std::move(foe)), companion(std::move(friendly)) {
    CountShots();
    // While there is a companion, a hit on the enemy is not put down to the ship.
    const auto onEnemyHit = [this, &sea](const ImpactData& hit) {
        struckLast = !companion && !sea.IsCannon(hit.idEntityDamager);
    };
    enemy->Transform()->GetInChildren<ReceiveImpact>()->onImpact.Add(*this, onEnemyHit);
    The<Scene>().Find("FarShore")->Get<ReceiveDisaster>()->onAttack.Add(*this, [this](const DisasterAttack&) {
        fought |= !companion;
    });
    ship->onRelease.Add(*this, [this] { sank = true; });
    watching = StartTask(Watch());
}

void ShipWitness::CountShots() {
    auto& entity = ship->GetEntity();
    if (entity.IsComp<MasterFireguns>()) {
        // A flame has no recoil, so its doses are counted where they land.
        shots.push_back(0);
        enemy->Transform()->GetInChildren<ReceiveImpact>()->onImpact.Add(
            *this, [this](const ImpactData& hit) { shots.front() += hit.idEntityDamager == ship->ID(); });
    } else if (entity.IsComp<MasterCannons>() || entity.IsComp<MasterTowers>()) {
        for (const auto& gun : ship->Transform()->GetAllInChildren<GunRecoil>()) {
            // The index is taken before the new count is pushed, so the first gun gets 0 and the
            // second 1. It stays valid when the vector moves its elements, as a reference would
            // not.
            gun->onFire.Add(*this, [this, index = shots.size()] { ++shots[index]; });
            shots.push_back(0);
        }
    }
}

bool ShipWitness::Reloaded() const {
    // The test for empty comes first, as max needs at least one element.
    return shots.empty() || std::ranges::max(shots) >= 2;
}

Routine ShipWitness::Watch() {
    constexpr float wayThatCounts = 1;
    const Vec3 start = ship->Transform()->Position();
    float enemyHealth = enemy->HealthAmount(), companionHealth = companion ? companion->HealthAmount() : 0;
    for (;;) {
        sailed |= glm::distance(start, ship->Transform()->Position()) > wayThatCounts;
        // The exchange stands before && so that the old health is renewed even when the hit was
        // another's. A fall from 100 to 90 thus counts in one frame only.
        fought |= enemy->HealthAmount() < std::exchange(enemyHealth, enemy->HealthAmount()) && struckLast;
        fought |= enemy->GetSide() == Side::First;
        if (companion)
            fought |= companion->HealthAmount() > std::exchange(companionHealth, companion->HealthAmount());
        co_await NextFrame();
    }
}

} // namespace Tessaron
