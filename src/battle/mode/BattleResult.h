#pragma once

#include "battle/Side.h"
#include "battle/sides/BattleStatistics.h"
#include "player/fights/ModeBattle.h"
#include "player/fights/Verdict.h"

/// What a battle leaves behind. Whoever comes after its end reads this, for the battle may be gone by then.
struct BattleResult {
    Verdict verdict = Verdict::NONE;
    ModeBattle mode = ModeBattle::Classic;
    float timeStartFight = 0; ///< In game time.
    float duration = 0;       ///< The seconds that the clock has counted.
    /// The pace of gathering that the tuning gave both sides to start from.
    float collectFactor = 0;
    /// What the colony of each side had lost.
    int score1 = 0, score2 = 0;
    BattleStatistics player1, player2;
    bool byHouses = false; ///< The loser's last house has fallen.
    bool byClock = false;
    bool givenUp = false; ///< The player has surrendered or gone, and no defeat of his counts as help.

    bool IsWin() const { return verdict == Verdict::WIN; }
    bool IsDraw() const { return verdict == Verdict::DRAW; }
    /// Also by surrender.
    bool IsDefeat() const { return !IsWin() && !IsDraw(); }
    int Score(Side side) const { return side == Side::First ? score1 : score2; }
    const BattleStatistics& Of(Side side) const { return side == Side::First ? player1 : player2; }
};
