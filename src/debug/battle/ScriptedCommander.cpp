/*
 * Supplies the scripted player with what it must know of a troop battle: the card bar, the lanes
 * open to a new squad, and the lane most in need of one. A lane is known by its x, and a smaller z
 * is nearer to the own places. PlayRound wraps the play with the wait for the battle and the
 * windows after it.
 */
#include "debug/battle/ScriptedCommander.h"

#include "battle/mode/BattleTroopsMode.h"
#include "battle/mode/StateOrvikBattle.h"
#include "battle/sides/cards/TroopsBuilderRender.h"

namespace {

constexpr float laneWidth = 0.3f;

bool InLane(const Ref<ITroop>& troop, float x) {
    return std::abs(troop->Transform()->Position().x - x) < laneWidth;
}

} // namespace

Routine ScriptedCommander::PlayRound(Ref<StateOrvikBattle> state) {
    // Leaving the state ends the wait too, or a battle that never starts would hold the routine
    // forever.
    co_await Until([&] { return state->IsFighting() || WasLeft(*state); });
    if (state->IsFighting())
        co_await Play(state->Battle());
    co_await ConfirmWindows(state);
}

Ref<UnitsBuilderRender> ScriptedCommander::Bar() const {
    return mode.As<BattleTroopsMode>()->player1->Builder->Bar();
}

std::vector<float> ScriptedCommander::FreeLanes() const {
    std::vector<float> lanes;
    for (const auto& place : mode.As<BattleTroopsMode>()->player1->View.PlacesSpawnZone1)
        if (place && !ViewBattlefield::IsOccupied({place->Position(), TroopsBuider::WalkAreaTroop() / 2.f}))
            lanes.push_back(place->Position().x);
    return lanes;
}

std::optional<float> ScriptedCommander::ThreatenedLane() {
    const auto battle = mode.As<BattleTroopsMode>();
    const auto enemies = battle->player2->Builder->Troops(), own = battle->player1->Builder->Troops();
    ForgetAllBut({enemies.begin(), enemies.end()});

    std::optional<float> threatened;
    float nearest = std::numeric_limits<float>::infinity();
    // Enemies in lanes whose place is occupied are passed over, as no squad could be put there.
    for (const float lane : FreeLanes())
        for (const auto& enemy : enemies) {
            const float depth = enemy->Transform()->Position().z;
            const auto meets = [&](const auto& mine) {
                return InLane(mine, lane) && mine->Transform()->Position().z < depth;
            };
            // Skips an enemy that an own squad already stands before, or that is farther than the
            // best so far: after one at 2.5, one at 4 is out.
            if (!InLane(enemy, lane) || depth > nearest || std::ranges::any_of(own, meets))
                continue;
            // Asked last, and an enemy that goes unnoticed leaves `nearest` alone, so a farther
            // one can still be reported.
            if (Notices(*enemy)) {
                threatened = lane;
                nearest = depth;
            }
        }
    return threatened;
}
