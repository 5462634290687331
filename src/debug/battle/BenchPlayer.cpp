/*
 * Plays the first side of a bench battle through direct calls to the rules. Once the battle's mode
 * exists, a loop tries one card per action, and takes a waiting person where no card was played.
 * Cards are chosen either blindly by price or by looking at the enemies, depending on whether
 * there are answers. Both ways get their lane from NextLane, which moves on only when a card was
 * played, so a failed attempt meets the same lane again.
 */
#include "debug/battle/BenchPlayer.h"

#include "battle/mode/difficulty/StoredDifficulty.h"
#include "battle/sides/cards/DropPlaces.h"
#include "battle/sides/people/People.h"
#include "debug/OrQuit.h"
#include "debug/battle/BattleReport.h"
#include "debug/battle/BattleTroopsModeTest.h"
#include "engine/time/Waits.h"
#include "player/TroopKind.h"

COMPONENT(BenchPlayer, secondsPerAction, answers, answersWithin, peopleKept, attackers, lastPace)

namespace {

Vec3 PlaceOfSquad(const ITroop& squad) {
    return squad.Transform()->Position();
}

/// The enemies that stand first in their lanes and meet no squad, the one that has come furthest first.
std::vector<Ref<ITroop>> UnansweredEnemies() {
    auto all = ViewBattlefield::Troops();
    // The archers on the walls are troops too, but stop nobody.
    std::erase_if(all, [](const Ref<ITroop>& troop) { return TroopKind::IndexOf(troop->Kind()) < 0; });
    // A copy, because the filter below searches all troops while it removes from this list.
    auto enemies = all;
    // A troop of either side hides an enemy behind it in the same lane: one at x 1.0 and z 2 drops
    // an enemy at x 1.05 and z 5. An enemy does not hide itself, since its own distance is 0 and
    // not below it.
    std::erase_if(enemies, [&](const Ref<ITroop>& enemy) {
        return enemy->GetSide() != Side::Second || std::ranges::any_of(all, [&](const Ref<ITroop>& other) {
                   const Vec3 apart = PlaceOfSquad(*other) - PlaceOfSquad(*enemy);
                   return std::abs(apart.x) < 0.1f && apart.z < 0;
               });
    });
    std::ranges::stable_sort(enemies, {}, [](const Ref<ITroop>& enemy) { return PlaceOfSquad(*enemy).z; });
    return enemies;
}

/// Like a card that is dropped there, it goes to the nearest free place.
bool DropCard(OrvikBattlePlayer& side, const std::string& kind, Vec3 aim) {
    const auto place = DropPlaces::FindFreePositionForRespawnFromPlaces(aim, side.View.PlacesSpawnZone1,
                                                                        side.WalkTroop(kind));
    return place && side.BuyTroop(kind, *place);
}

// The order of the kinds decides, not that of the hand. Where none is held, or the list is empty,
// it falls back to the first available troop, so there must be at least one.
std::string FirstInHand(const OrvikBattlePlayer& side, const std::vector<std::string>& kinds) {
    const auto held = std::ranges::find_if(kinds, [&](const auto& kind) { return side.isHaveTroop(kind); });
    return held != kinds.end() ? *held : side.Builder->AllAvailableTroops().front();
}

} // namespace

void BenchPlayer::Start() {
    const auto bench = GetNode().Get<BattleTroopsModeTest>();
    bench->playsItselfUnseen = false;
    if (lastPace)
        StoredDifficulty::RecordBattle(Side::None, *lastPace, bench->complexy);
    Run(OrQuit(Play(bench)));
}

Routine BenchPlayer::Play(Ref<BattleTroopsModeTest> bench) {
    // The mode is null until the bench has made it, and is dereferenced right below.
    co_await Until([bench] { return static_cast<bool>(bench->mode); });
    const Ref<BattleTroopsMode> mode = bench->mode;
    GetNode().Add<BattleReport>(*mode);
    while (!mode->IsEndFight()) {
        if (answers.empty() ? PlayBlindly(*mode->player1) : PlayWatchfully(*mode->player1))
            ++cardsPlayed;
        else if (const auto waiting = People::Waiting(Side::First); !waiting.empty())
            waiting.front()->Take();
        // Waits after a failed attempt too. Without this the loop would never give control back to
        // the battle that it waits for.
        co_await GameSeconds(secondsPerAction);
    }
}

bool BenchPlayer::PlayBlindly(OrvikBattlePlayer& side) {
    const auto cheapest = std::ranges::min(side.Builder->AllAvailableTroops(), {},
                                           [&](const std::string& kind) { return side.CostTroop(kind); });
    return DropCard(side, cheapest, NextLane(side));
}

// It saves up for the best answer in its hand.
bool BenchPlayer::PlayWatchfully(OrvikBattlePlayer& side) {
    const Vec3 lane = NextLane(side);
    for (const auto& enemy : UnansweredEnemies()) {
        // The enemy gives the lane, the next place gives height and depth. With places at z 2 and
        // a reach of 3.6, an enemy at z 5 is answered, one at z 6 is not yet.
        const Vec3 at = PlaceOfSquad(*enemy), place{at.x, lane.y, lane.z};
        const std::string kind = FirstInHand(side, answers[enemy->Kind()]);
        if (at.z > place.z && at.z - place.z < answersWithin && side.IsCanSpawnTroopThePlace(place, kind))
            return side.BuyTroop(kind, place);
    }
    // Attacks only above the reserve: with 120 to keep, exactly 120 people still play nothing.
    return side.People->Amount() > peopleKept && DropCard(side, FirstInHand(side, attackers), lane);
}

// Goes round the places by the number of cards played: with four places the fifth card is back at
// the first. There must be at least one place.
Vec3 BenchPlayer::NextLane(const OrvikBattlePlayer& side) const {
    const auto& places = side.View.PlacesSpawnZone1;
    return places[cardsPlayed % places.size()]->Position();
}
