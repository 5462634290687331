/*
 * Supplies the moves and conditions of a land lesson as routines. Moves hold, release or buy
 * squads through the player of a side; conditions look at the battlefield again and again until it
 * has the wanted state. Waiting for the player's own squad goes through the base class and stops
 * the battle clock, while the other conditions here let it run.
 */
#include "battle/mode/lessons/LessonSteps.h"

#include "battle/mode/BattleTroopsMode.h"
#include "battle/sides/cards/DropPlaces.h"
#include "battle/troops/towers/RotateCannonTower.h"

namespace {

constexpr float peopleGrantedForSquad = 100;
constexpr double secondsBetweenSquads = 0.5, secondsAfterSending = 0.2;
constexpr float shareOfZonePerStep = 0.15f;

long CountSquads(Side side, const std::string& kind) {
    return std::ranges::count_if(ViewBattlefield::Troops(side),
                                 [&](const Ref<ITroop>& troop) { return troop->Kind() == kind; });
}

} // namespace

LessonSteps::LessonSteps(const Ref<BattleTroopsMode>& mode)
    : LessonStepsBase(mode, mode->battleTimer), mode(mode) {}

Routine LessonSteps::MakePauseTroop(Side side) {
    mode->PlayerOf(side).Builder->HoldUnits();
    co_await NextFrame();
}

Routine LessonSteps::MakeUnpauseTroop(Side side) {
    mode->PlayerOf(side).Builder->ReleaseUnits();
    co_await NextFrame();
}

Routine LessonSteps::HaltEnemyHalfway() {
    co_await Until([] {
        return std::ranges::any_of(ViewBattlefield::Troops(Side::Second),
                                   [](const auto& troop) { return troop->Transform()->Position().z < 0; });
    });
    mode->player2->Builder->HoldUnits();
}

Routine LessonSteps::MakeBuildTroop(std::string kind, Side side, Vec3 pos, int count, bool pause) {
    const Ref<OrvikBattlePlayer> buyer = mode->PlayerOf(side);
    for (int sent = 0; sent < count; ++sent) {
        buyer->People->Counter.Increase(peopleGrantedForSquad);
        const auto& places =
            side == Side::First ? buyer->View.PlacesSpawnZone1 : buyer->View.PlacesSpawnZone2;
        // The place found becomes the start of the next search, so squads line up beside each
        // other: asked for x = 3, two squads land at 2.25 and 0.75. Where no place is free, `pos`
        // stays and the people granted above remain with the side.
        if (const auto place = DropPlaces::FindFreePositionForRespawnFromPlaces(
                pos, places, OrvikBattlePlayer::WalkTroop(kind)))
            buyer->BuyTroop(kind, pos = *place);
        co_await GameSeconds(secondsBetweenSquads);
    }
    co_await GameSeconds(secondsAfterSending);
    if (pause)
        buyer->Builder->HoldUnits();
}

Routine LessonSteps::ValidBuildShip(std::string kind, int count) {
    return WaitForPlayer([this, kind = std::move(kind), count] {
        // Without the card the player could never meet the condition, so lacking it counts as
        // done.
        return CountSquads(Side::First, kind) >= count || !mode->player1->isHaveTroop(kind);
    });
}

Routine LessonSteps::Stage1StartWave2(std::string kind) {
    // A draw is not enough: one squad against one keeps waiting, two against one ends it.
    co_await Until([&] { return CountSquads(Side::First, kind) > CountSquads(Side::Second, kind); });
}

Routine LessonSteps::ValidDestroyBuildingOnIsland(Side side) {
    co_await Until([&] { return ViewBattlefield::Buildings(side).empty(); });
}

Routine LessonSteps::ValidDestroyShip(int count, Side side) {
    // Only the total is compared, so a new squad makes up for a fallen one: from 3 squads with
    // `count` 1 it ends at 2, but one lost and one sent leaves 3.
    const long atFirst = std::ssize(ViewBattlefield::Troops(side));
    co_await Until([&] { return std::ssize(ViewBattlefield::Troops(side)) <= atFirst - count; });
}

std::optional<Vec3> LessonSteps::FindEmptyZoneForAttack(Vec3 start, Vec3 step, const Bounds& respawnArea,
                                                        Vec3 zoneExtents) {
    // The extents are half sizes, so with x = 0.5 the box is 1 wide and moves by 0.15 of a unit
    // step.
    const Vec3 stride = step * (shareOfZonePerStep * 2 * zoneExtents.x);
    for (Bounds zone{start, zoneExtents}; respawnArea.Contains(zone.center); zone.center += stride) {
        const auto inTheWay = [&](const auto& tower) { return zone.Intersects(tower->WalkSize()); };
        if (!ViewBattlefield::IsOccupied(zone) && std::ranges::none_of(ViewBattlefield::Towers(), inTheWay))
            return zone.center;
        // With a zero step the box would never leave the area, so only the start is tried.
        if (Math::Same(stride, Math::zero))
            break;
    }
    return {};
}
