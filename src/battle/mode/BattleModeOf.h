#pragma once

#include "battle/mode/BattleModeBase.h"

/// A battle with the clock, the sides, the colonies and the opponents of its own kind.
template <class Countdown, class Player, class Colony, class AI> class BattleModeOf : public BattleModeBase {
public:
    Owned<Countdown> battleTimer;
    Owned<Player> player1, player2;
    Owned<Colony> bazaPlayer1, bazaPlayer2;
    /// Null for a side that a person plays.
    Owned<AI> player1AI, player2AI;

    Player& PlayerOf(Side side) const final { return side == Side::First ? *player1 : *player2; }
    Colony& ColonyOf(Side side) const final { return side == Side::First ? *bazaPlayer1 : *bazaPlayer2; }
    OwnedList<ColonyBase> LeaveColonies() final {
        OwnedList<ColonyBase> both;
        both.push_back(std::move(bazaPlayer1));
        both.push_back(std::move(bazaPlayer2));
        return both;
    }

protected:
    using BattleModeBase::BattleModeBase;

    Countdown& BattleClock() const final { return *battleTimer; }
    AI* AIOf(Side side) const final { return (side == Side::First ? player1AI : player2AI).get(); }
};
