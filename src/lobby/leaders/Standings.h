#pragma once

#include "engine/time/Routine.h"
#include "player/profile/FlagStats.h"
#include "screens/leaders/LeaderboardRender.h"

class Game;

/// The part of the leaderboard around the player, as a lobby shows it.
struct Standings {
    using Row = LeaderboardRender::Row;

    static constexpr auto boardName = "betaflags";
    /// How far above the player the window of a lobby begins.
    static constexpr int maxPositionsUp = 12;

    /// The best first; the player's is among them.
    std::vector<Row> rows;
    Row playerRow;
    /// Whom the server offers for the next battle: the trainer for a beginner, and without an id for nobody.
    FlagStats opponent;

    /// Numbers the server's `entries`, which were asked for around `currentPosition`, and puts the player
    /// among them: below everybody who has as much.
    static Standings Around(const std::vector<FlagStats>& entries, const FlagStats& player,
                            int currentPosition, int positionsUp = maxPositionsUp);

    /// Fills the board, which shows the climb since the last fill on this device.
    void ShowOn(LeaderboardRender& board) const;
};

/// Reloads the player's profile, and asks for the standings until the server has answered. Meanwhile the
/// loading screens say that there is no internet.
Routine LoadLeaderboadData(Ref<Game> game, std::shared_ptr<Standings> standings);
