/*
 * Checks that `Run` works on a copy of the callbacks, delivers a frame later and skips owners that
 * have ended.
 */
#include "foundation/net/Request.h"

#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("each run of a request answers those who waited when it began, and are still there") {
    HeadlessGame game;
    std::string heard;
    const auto hear = [&](std::string who) { return [&heard, who](const auto&) { heard += who; }; };
    auto window = Make<Tracked>();

    auto request = Request<int>::Ready(7);
    request.OnOk(game, hear("a")).OnOk(*window, hear("w")).OnError(game, hear("!")).Run();
    request.OnOk(game, hear("b")).Run();
    window.reset();
    CHECK(heard.empty());
    game.Frames();
    // The first run gives "a", the second "ab"; "w" is missing from both because its window is
    // gone.
    CHECK(heard == "aab");

    heard.clear();
    Request<int>::Failed("no")
        .OnError(game, hear("1"))
        .OnError(game, hear("2"), true, 5)
        .OnError(game, hear("3"))
        .Run();
    Request<int>::Failed("unheard").Run();
    game.Frames();
    CHECK(heard == "23");
}
