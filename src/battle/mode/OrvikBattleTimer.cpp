/*
 * Scores each side by its losses and feeds both scores to the base timer.
 */
#include "battle/mode/OrvikBattleTimer.h"

#include "battle/mode/colony/OrvikColony.h"
#include "battle/mode/colony/TargetPartWithHealth.h"

void OrvikBattleTimer::Play(Ref<OrvikColony> player1, Ref<OrvikColony> player2) {
    first.colony = std::move(player1);
    second.colony = std::move(player2);
    BattleTimer::Play(first.AsContender(), second.AsContender());
}

// A castle at 120 of 150 with two walls down gives 30 + 20 = 50.
int OrvikBattleTimer::Base::Score() const {
    if (!colony || !castle)
        return 0;
    const float damage = castle->Health->Max.Get() - castle->Health->Amount.Get();
    return Math::RoundToInt(damage + static_cast<float>(scoreForWall * colony->FallenWalls()));
}

// The callbacks hold this `Base` by pointer and read it live, so it must stay in place, with
// `colony` set.
BattleTimer::Contender OrvikBattleTimer::Base::AsContender() const {
    return {[this] { return colony->GetSide(); }, [this] { return Score(); }};
}
