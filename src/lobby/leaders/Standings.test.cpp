/*
 * Pins how Standings::Around numbers the rows and places the player, and when ShowOn fills a
 * board. The first test writes each row as its number and name and compares the whole text. The
 * second shows the same standings on a visible and on a hidden board, with the race track switched
 * on.
 */
#include "lobby/leaders/Standings.h"

#include "debug/TestConfig.h"
#include "testing/StagedGame.h"

#include <doctest/doctest.h>

TEST_CASE("the player stands among the entries, below all who have as much") {
    struct Case {
        std::vector<std::pair<std::string, int>> entries;
        int currentPosition;
        std::string rows;
        int place;
    };
    // In turn: a lower score follows the player; he is listed by id already; the list ends in a
    // tie, where he takes over b's row; everybody has more; and there are no entries, so place 400
    // becomes 1.
    const std::vector<Case> cases{
        {{{"a", 90}, {"b", 50}, {"c", 40}}, 5, "1 a, 2 b, 3 me, 4 c, ", 3},
        {{{"a", 90}, {"me", 50}, {"c", 40}}, 112, "101 a, 102 me, 103 c, ", 102},
        {{{"a", 90}, {"b", 50}, {"c", 50}}, 13, "2 a, 3 me, 4 c, ", 3},
        {{{"a", 90}, {"b", 60}}, 1, "1 a, 2 b, 3 me, ", 3},
        {{}, 400, "1 me, ", 1},
    };
    for (const auto& each : cases) {
        std::vector<FlagStats> entries;
        for (const auto& [name, score] : each.entries)
            entries.push_back({.IDUser = name, .Score = score, .NameUser = name});
        const auto standings =
            Standings::Around(entries, {.IDUser = "me", .Score = 50, .NameUser = "me"}, each.currentPosition);

        std::string rows;
        for (const auto& row : standings.rows)
            rows += fmt::format("{} {}, ", row.position, row.namePlayer);
        CHECK(rows == each.rows);
        CHECK(standings.playerRow.position == each.place);
        CHECK(standings.playerRow.idUser == "me");
    }
}

TEST_CASE("beside a race track a board that stands is filled at once, and a hidden one when it is opened") {
    StagedGame game;
    InstallTestConfig({{"racetrack_bool", "true"}});
    const auto standings = Standings::Around({{.IDUser = "a", .Score = 90}}, {.IDUser = "me"}, 1);
    for (const bool stands : {true, false}) {
        const auto board = Make<LeaderboardRender>(The<Templates>().Get("leaders/Panel"), "Canvas");
        stands ? board->Show() : board->Hide();
        standings.ShowOn(*board);
        // The hidden board only keeps the fill, and gets its two rows from the Show below.
        CHECK(board->RowsRender().size() == (stands ? 2 : 0));
        board->Show();
        CHECK(board->RowsRender().size() == 2);
    }
}
