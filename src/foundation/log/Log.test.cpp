/*
 * Checks that the hooks hear of events whether or not the log is verbose, that lines are kept only
 * when it is, and that the ring drops its oldest line first.
 */
#include "foundation/log/Log.h"

#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("the hooks always hear of an event, the ring only when verbose") {
    HeadlessGame game;
    int heard = 0;
    The<Log>().onEvent.Add(game, [&](auto&, auto&, const Log::Parameters& data) { heard += data.size(); });
    Log::AddEvent("Battle", "Open", {{"level", "3"}});
    CHECK(heard == 1);
    CHECK(Log::GetLastMessage(3).empty());

    The<Log>().Verbose = true;
    Log::AddEvent("Battle", "Open", {{"level", "3"}, {"mode", "1"}});
    Log::AddEvent("Shop", "Buy", "gold100");
    Log::ShowScreen("Shop");
    Log::HideScreen("Map");
    // One parameter from the first event and two from the second; the purchase has an id and goes
    // to `onAddAction` instead.
    CHECK(heard == 3);
    // Hiding `Map` did not replace the screen shown last.
    CHECK(The<Log>().Screen == "ScreenShow-Shop");
    CHECK(Log::GetLastMessage(9) ==
          std::vector<std::string>{"Map", "Shop", "Where Shop; what do Buy; id = gold100",
                                   "Where Battle; What do Open; level = 3; mode = 1"});
}

TEST_CASE("the ring keeps the newest fifty lines") {
    HeadlessGame game;
    for (int line = 1; line <= 51; ++line)
        Log::AddMessage({}, std::to_string(line));
    CHECK(Log::GetLastMessagesSeparateLine(3) == "51 /n 50 /n 49 /n ");
    CHECK(Log::GetLastMessage(99).back() == "2");
}
