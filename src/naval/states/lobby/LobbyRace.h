#pragma once

#include "naval/meta/race/Racer.h"

class Game;

namespace Tessaron {

class RaceForChest;

/// The lobby's side of the race for a chest: it finds rivals on the leaderboard, tells the race of the last
/// battle, and pays the prize.
class LobbyRace : public Tracked {
public:
    static constexpr int prize = 1000;

    /// `currentPosition` is the player's place on the leaderboard.
    LobbyRace(Ref<Game> game, Ref<RaceForChest> track, int currentPosition)
        : game(std::move(game)), track(std::move(track)), currentPosition(currentPosition) {}

    /// Goes on with the stored race or begins a new one, and from then on begins the next when that is won.
    Routine SetUp();
    /// Tells the result of a race whose end the player has left behind.
    Routine TellMissedResult();

    /// Gold that is booked, but still lies in a closed chest.
    int prizeInChest = 0;

private:
    /// Replaces `racers` by the player and rivals who were not among them.
    Routine LoadNewRacer();
    bool HasRunOutOfTime() const;
    void BookLastBattle();
    Routine CallNextRace();

    Ref<Game> game;
    Ref<RaceForChest> track;
    int currentPosition;
    Racers racers;
    /// In the order in which they finished.
    Racers missedResult;
};

} // namespace Tessaron
