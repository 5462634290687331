/*
 * Sends the attackers of one side and finds the ground on which its troops land. The attack loop
 * draws a kind, aims at a lane, checks cards and people, and buys on a free place; while the
 * defence has set `dangerouseForBeach` it only waits. The lookups compare x alone, so a lane is
 * whatever lies within a tolerance of a place's x. `DropPlaces` makes the final choice among the
 * places of the player's side.
 */
#include "battle/ai/OrvikBattlePlayerAI.h"

#include "battle/ai/Tactics.h"
#include "battle/sides/OrvikBattlePlayer.h"
#include "battle/sides/cards/DropPlaces.h"
#include "battle/troops/ITroop.h"
#include "engine/core/Random.h"
#include "engine/physics/Collider.h"
#include "engine/time/Waits.h"

namespace {

constexpr double pauseWithoutCard = 0.2, pauseWithoutPeople = 0.5;
constexpr float jitter = 0.1f;
/// An attacker moves on at once, and so needs only a share of the room that a defender takes up.
constexpr float roomOfAttacker = 0.2f;
constexpr float aimTolerance = 0.1f, enemyTolerance = 0.02f;

bool IsInLane(const Ref<Node>& place, float x, float tolerance) {
    return place && std::abs(place->Position().x - x) < tolerance;
}

} // namespace

OrvikBattlePlayerAI::OrvikBattlePlayerAI(BattlePlayerAIData data, Ref<OrvikBattlePlayer> player,
                                         const TroopLevels&)
    : StagedOpponent(std::move(data), player), player(std::move(player)) {}

Routine OrvikBattlePlayerAI::AttackEnemyBaseTask(int countTroop) {
    // A condition that never holds parks the task here, so its stage never completes and the
    // defence started beside it goes on.
    if (AttackEnemySkip)
        co_await Until([] { return false; });
    const Vec2 band = The<Random>().Pick(Tactics::Standard().attackBands);
    const Bounds baseZone = Beach()->Get<Collider>()->WorldBounds();
    // The aim is drawn once and kept for the whole attack; each try shifts it by at most 0.1
    // before it is matched to a lane.
    const float aim = GetRandomSpawnXOffset(baseZone, band.x, band.y);
    // Only a successful purchase lowers `countTroop`, because `&&` skips the decrement after a
    // refusal. With a count of 2 the second purchase reaches 0 and ends the loop. The count must
    // be at least 1, as a smaller one steps past zero.
    for (bool done = false; !done;) {
        double wait = waitOneSec;
        if (!dangerouseForBeach) {
            const Vec3 point{aim + The<Random>().Range(-jitter, jitter), baseZone.center.y,
                             baseZone.center.z};
            // Drawn anew on each try, so a kind that cannot be sent now does not hold up the
            // attack.
            const auto& kind = Tactics::DrawAttacker();
            if (!player->isHaveTroop(kind))
                wait = pauseWithoutCard;
            else if (!player->CanBuyTroop(kind))
                wait = pauseWithoutPeople;
            else if (const auto place = FindFreePositionForRespawn(GetCheckPosition(point),
                                                                   player->WalkTroop(kind) * roomOfAttacker))
                done = player->BuyTroop(kind, *place) && --countTroop == 0;
        }
        co_await GameSeconds(wait);
    }
}

bool OrvikBattlePlayerAI::CanSend(const std::string& kind) const {
    return player->isHaveTroop(kind) && player->CanBuyTroop(kind);
}

Ref<Node> OrvikBattlePlayerAI::Beach() const {
    return player->GetMyBeach();
}

const std::vector<Ref<Node>>& OrvikBattlePlayerAI::Places() const {
    return player->Side == Side::Second ? player->View.PlacesSpawnZone2 : player->View.PlacesSpawnZone1;
}

std::optional<Vec3> OrvikBattlePlayerAI::PlaceInLane(float x, float tolerance) const {
    for (const auto& place : Places())
        if (IsInLane(place, x, tolerance))
            return place->Position();
    return {};
}

Vec3 OrvikBattlePlayerAI::GetCheckPosition(const ITroop& enemy, float zAxis) const {
    const Vec3 at = enemy.Transform()->Position();
    // With the tolerance of 0.02, an enemy 0.05 beside a place's x counts as between the lanes and
    // gets `zAxis`.
    const auto place = PlaceInLane(at.x, enemyTolerance);
    return {at.x, at.y, place ? place->z : zAxis};
}

Vec3 OrvikBattlePlayerAI::GetCheckPosition(Vec3 pointSource) const {
    return PlaceInLane(pointSource.x, aimTolerance).value_or(pointSource);
}

std::optional<Vec3> OrvikBattlePlayerAI::PositionForRespawn(const Threat& threat, float offsetX,
                                                            Vec3 sizeTroop) const {
    return FindFreePositionForRespawn({threat.point.x - offsetX, Beach()->Position().y, threat.point.z},
                                      sizeTroop);
}

std::optional<Vec3> OrvikBattlePlayerAI::FindFreePositionForRespawn(Vec3 priority, Vec3 sizeTroop) const {
    return DropPlaces::FindFreePositionForRespawnFromPlaces(priority, Places(), sizeTroop);
}

std::optional<Vec3> OrvikBattlePlayerAI::FindEmptyZoneForAttack(Vec3 priority, Vec3 sizeTroop) const {
    // A copy, from which an enemy squad strikes the places within 0.1 of its x, however far away
    // along z it stands.
    auto open = Places();
    for (const auto& enemy : ViewBattlefield::Troops(Opponent(player->Side)))
        if (TroopKind::Find(enemy->Kind())) // not the archers of a wall
            std::erase_if(open, [&](const Ref<Node>& place) {
                return IsInLane(place, enemy->Transform()->Position().x, aimTolerance);
            });
    return DropPlaces::FindFreePositionForRespawnFromPlaces(priority, open, sizeTroop);
}

std::optional<Vec3> OrvikBattlePlayerAI::NextPointForRespawn(Vec3 point) const {
    auto places = Places();
    std::erase(places, nullptr);
    if (places.empty())
        return {};
    // A point in the last lane matches nothing here, since the loop compares only places that have
    // a successor, and so falls through to the first place. Nulls are erased beforehand, so
    // `places[i]` can be followed unchecked.
    for (size_t i = 1; i < places.size(); ++i)
        if (IsInLane(places[i - 1], point.x, aimTolerance))
            return places[i]->Position();
    return places.front()->Position();
}
