#include "debug/battle/BenchPlayer.h"

#include "battle/mode/difficulty/StoredDifficulty.h"
#include "battle/sides/cards/DropPlaces.h"
#include "battle/sides/people/People.h"
#include "debug/battle/BattleReport.h"
#include "debug/battle/BattleTroopsModeTest.h"
#include "engine/time/Waits.h"

COMPONENT(BenchPlayer, secondsPerAction, answers, lastPace)

namespace {

/// A watchful player keeps so many people for answers, and attacks with the rest.
constexpr float peopleKeptForAnswers = 120;

Vec3 PlaceOfSquad(const ITroop& squad) {
    return squad.Transform()->Position();
}

/// The enemies that stand first in their lanes and meet no squad, the one that has come furthest first.
std::vector<Ref<ITroop>> UnansweredEnemies() {
    const auto all = ViewBattlefield::Troops();
    auto enemies = ViewBattlefield::Troops(Side::Second);
    std::erase_if(enemies, [&](const Ref<ITroop>& enemy) {
        return std::ranges::any_of(all, [&](const Ref<ITroop>& other) {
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

} // namespace

void BenchPlayer::Start() {
    const auto bench = GetNode().Get<BattleTroopsModeTest>();
    bench->playsItselfUnseen = false;
    if (lastPace)
        StoredDifficulty::RecordBattle(Side::None, *lastPace, bench->complexy);
    Run(Play(bench));
}

Routine BenchPlayer::Play(Ref<BattleTroopsModeTest> bench) {
    co_await Until([bench] { return static_cast<bool>(bench->mode); });
    const Ref<BattleTroopsMode> mode = bench->mode;
    GetNode().Add<BattleReport>(mode);
    while (!mode->IsEndFight()) {
        if (answers.empty() ? PlayBlindly(*mode->player1) : PlayWatchfully(*mode->player1))
            ++cardsPlayed;
        else if (const auto waiting = People::Waiting(Side::First); !waiting.empty())
            waiting.front()->Take();
        co_await GameSeconds(secondsPerAction);
    }
}

bool BenchPlayer::PlayBlindly(OrvikBattlePlayer& side) {
    const auto& lanes = side.View.PlacesSpawnZone1;
    const auto cheapest = std::ranges::min(side.Builder->AllAvailableTroops(), {},
                                           [&](const std::string& kind) { return side.CostTroop(kind); });
    return DropCard(side, cheapest, lanes[cardsPlayed % lanes.size()]->Position());
}

bool BenchPlayer::PlayWatchfully(OrvikBattlePlayer& side) {
    if (const auto enemies = UnansweredEnemies(); !enemies.empty())
        return Answer(side, *enemies.front());
    return side.People->Amount() > peopleKeptForAnswers && PlayBlindly(side);
}

// It saves up for the best answer in its hand.
bool BenchPlayer::Answer(OrvikBattlePlayer& side, const ITroop& enemy) const {
    if (const auto* kinds = answers.Find(enemy.Kind()))
        for (const auto& kind : *kinds)
            if (side.isHaveTroop(kind))
                return DropCard(side, kind, PlaceOfSquad(enemy));
    return DropCard(side, side.Builder->AllAvailableTroops().front(), PlaceOfSquad(enemy));
}
