#pragma once

#include "battle/BattleTimer.h"

class OrvikColony;
class TargetPartWithHealth;

/// The clock of a troop battle, and the keeper of its score. A colony's score is what it has lost, so the
/// lower one wins.
class OrvikBattleTimer : public BattleTimer {
public:
    static constexpr int scoreForWall = 10;

    using BattleTimer::BattleTimer;

    void Play(Ref<OrvikColony> player1, Ref<OrvikColony> player2);
    void UpdatePlayer1HealthBasa(Ref<TargetPartWithHealth> castle) { first.castle = std::move(castle); }
    void UpdatePlayer2HealthBasa(Ref<TargetPartWithHealth> castle) { second.castle = std::move(castle); }

    /// The damage to its castle and ten for each wall that is down; 0 before `Play`.
    int GetScorePlayer1() const { return first.Score(); }
    int GetScorePlayer2() const { return second.Score(); }
    int GetScore(Side side) const { return (side == Side::First ? first : second).Score(); }

private:
    struct Base {
        Ref<OrvikColony> colony;
        Ref<TargetPartWithHealth> castle;

        int Score() const;
        Contender AsContender() const;
    };

    Base first, second;
};
