#pragma once

#include "naval/meta/race/Racer.h"

class Game;

namespace Tessaron {

class RaceForChest;

/// The lobby's side of the race for a chest: it finds rivals on the leaderboard, tells the race of the last
/// battle, and pays the prize.
class LobbyRace : public Tracked {
public:
    /// `currentPosition` is the player's place on the leaderboard.
    LobbyRace(Ref<Game> game, Ref<RaceForChest> track, int currentPosition)
        : game(std::move(game)), track(std::move(track)), currentPosition(currentPosition) {}

    /// Goes on with the stored race wherever that stands, or begins a new one.
    Routine SetUp();

    /// Whether the player is told in this visit that a rival has won.
    bool IsLost() const { return isLost; }

    /// Gold that the record holds, but that still lies in the closed chest.
    int GoldInChest() const;

private:
    bool HasRunOutOfTime() const;
    /// Books the last battle in the race that is on, and waits for its finish.
    void Follow();
    void BookLastBattle();
    /// From the finish to the next start.
    Routine CallNextRace();
    /// Fills `next` with the player and rivals who are not in the present race.
    Routine LoadNewRacer();

    Ref<Game> game;
    Ref<RaceForChest> track;
    int currentPosition;
    Racers next;
    bool isLost = false;
};

} // namespace Tessaron
