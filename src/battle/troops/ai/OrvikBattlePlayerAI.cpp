/*
 * Runs one side as an endless pass over the strategy's goals, with counts drawn anew for each
 * pass. Each stage has a main task that decides when the stage ends and a defence task that lives
 * beside it. An attack settles on one lane, then tries a purchase after every wait until its count
 * is used up. The player decides about cards, people and places.
 */
#include "battle/troops/ai/OrvikBattlePlayerAI.h"

#include "battle/sides/OrvikBattlePlayer.h"
#include "battle/sides/cards/DropPlaces.h"
#include "engine/core/Random.h"
#include "engine/physics/Collider.h"
#include "engine/time/Waits.h"
#include "foundation/misc/GameInfo.h"

namespace {

using TypeGoal = Strategy::Goal::TypeGoal;

constexpr double leadIn = 0.7;
constexpr double pauseWithoutCard = 0.2, pauseWithoutPeople = 0.5;
// This is both the spread around an attack's aim and the tolerance for finding a place in that
// lane.
constexpr float jitter = 0.1f;

} // namespace

OrvikBattlePlayerAI::OrvikBattlePlayerAI(BattlePlayerAIData data, Ref<OrvikBattlePlayer> player,
                                         const TroopLevels&)
    : data(std::move(data)), player(std::move(player)) {
    The<Random>().Reseed(GameInfo::SeedInt());
}

OrvikCollectorPeople& OrvikBattlePlayerAI::CollectorPeople() const {
    return *player->CollectorPeople;
}

void OrvikBattlePlayerAI::Start() {
    player->Activate();
    // No defence of an earlier run may go on beside the new strategy.
    defenceTask.reset();
    strategyTask = StartTask(DoStrategy());
    CollectorPeople().Activate(false);
}

void OrvikBattlePlayerAI::Stop() {
    taskChangeCompexy.reset();
    defenceTask.reset();
    strategyTask.reset();
    if (player)
        player->Deactivate();
}

std::vector<OrvikBattlePlayerAI::Stage> OrvikBattlePlayerAI::CreateGoals() const {
    std::vector<Stage> stages;
    for (const auto& goal : data.strategy.goals)
        stages.push_back({goal.type, The<Random>().Range(goal.countMin, goal.countMax)});
    return stages;
}

Routine OrvikBattlePlayerAI::DoStrategy() {
    co_await GameSeconds(leadIn);
    while (true) {
        for (const Stage& stage : CreateGoals()) {
            defenceTask = StartTask(DefenceBaseTask());
            co_await MainTask(stage);
            defenceTask.reset();
        }
        // Without goals the inner loop never waits, so this wait is what gives the frame back.
        co_await NextFrame();
    }
}

Routine OrvikBattlePlayerAI::MainTask(Stage stage) {
    // Any other goal, or an attack while `AttackEnemySkip` is set, waits for a condition that
    // never holds. The strategy then stays at this stage, and only its defence goes on.
    if (stage.type == TypeGoal::WaitSecond)
        co_await GameSeconds(stage.count);
    else if (stage.type == TypeGoal::BuildTroop && !AttackEnemySkip)
        co_await AttackEnemyBaseTask(stage.count);
    else
        co_await Until([] { return false; });
}

// The count must be at least 1, because the loop ends only when a purchase brings it to exactly 0.
Routine OrvikBattlePlayerAI::AttackEnemyBaseTask(int countTroop) {
    const auto& tactics = Tactics::Standard();
    const Vec2 band = The<Random>().Pick(tactics.attackBands);
    const Bounds baseZone = Beach()->Get<Collider>()->WorldBounds();
    const float aim = GetRandomSpawnXOffset(baseZone, band.x, band.y);
    for (bool done = false; !done;) {
        double wait = pause;
        // While the beach is in danger nothing is drawn or bought, but the loop keeps waiting and
        // looks again.
        if (!dangerouseForBeach) {
            const Vec3 point{aim + The<Random>().Range(-jitter, jitter), baseZone.center.y,
                             baseZone.center.z};
            // The kind is drawn again on each try, so one that lacks a card or people doesn't
            // block the attack.
            const auto& kind = tactics.DrawAttacker();
            if (!player->isHaveTroop(kind))
                wait = pauseWithoutCard;
            else if (!player->CanBuyTroop(kind))
                wait = pauseWithoutPeople;
            else if (const auto place = FindFreePositionForRespawn(
                         PlaceInLane(point.x, jitter).value_or(point), player->WalkTroop(kind)))
                done = player->BuyTroop(kind, *place) && --countTroop == 0;
        }
        co_await GameSeconds(wait);
    }
}

float OrvikBattlePlayerAI::GetRandomSpawnXOffset(const Bounds& zone, float startOffset, float endOffset) {
    auto& random = The<Random>();
    random.Reseed(GameInfo::SeedInt());
    // With a half width of 10 and a band from 0.2 to 0.5, the offset lies between 2 and 5, and
    // goes left or right of the centre with equal chance.
    const float offset = random.Range(zone.extents.x * startOffset, zone.extents.x * endOffset);
    return zone.center.x + (random.Range(0, 100) < 50 ? -offset : offset);
}

bool OrvikBattlePlayerAI::CanSend(const std::string& kind) const {
    return player->isHaveTroop(kind) && player->CanBuyTroop(kind);
}

Ref<Node> OrvikBattlePlayerAI::Beach() const {
    return player->GetMyBeach();
}

const std::vector<Ref<Node>>& OrvikBattlePlayerAI::Places() const {
    // Every side but the second gets the places of zone 1.
    return player->Side == Side::Second ? player->View.PlacesSpawnZone2 : player->View.PlacesSpawnZone1;
}

std::optional<Vec3> OrvikBattlePlayerAI::PlaceInLane(float x, float tolerance) const {
    for (const auto& place : Places())
        if (place && std::abs(place->Position().x - x) < tolerance)
            return place->Position();
    return {};
}

std::optional<Vec3> OrvikBattlePlayerAI::FindFreePositionForRespawn(Vec3 priority, Vec3 sizeTroop) const {
    return DropPlaces::FindFreePositionForRespawnFromPlaces(priority, Places(), sizeTroop);
}
