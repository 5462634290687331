/*
 * Checks how experience, parts and gold reach the player's record, and that a reward is not
 * counted twice. The first three cases use a bare `User` in a headless game; the last starts the
 * whole game up to the lobby, since paying for a video needs a server and a window.
 */
#include "app/user/User.h"

#include "player/GameData.h"
#include "player/quests/InitWorld.h"
#include "player/quests/Treasure.h"
#include "screens/draw/FlyFlagState.h"
#include "testing/WholeGame.h"

#include <doctest/doctest.h>

TEST_CASE("a rank begins just above its threshold") {
    HeadlessGame game;
    User user;
    for (const auto [experience, rank] :
         {std::pair{0, 1}, {100, 1}, {101, 2}, {501, 3}, {3'000'001, 20}, {100'000'001, 21}}) {
        user.Profile().Experience = experience;
        CHECK(user.GetRank() == rank);
    }
}

TEST_CASE("flags become experience when they arrive, and only once") {
    HeadlessGame game;
    User user;
    FlyFlagState flags(7);
    // This flag is destroyed halfway through its flight, so its 100 must never reach the
    // experience.
    auto lost = Make<FlyFlagState>(100);
    user.Take(flags);
    user.Take(*lost);
    game.Seconds(0.5);
    lost.reset();
    CHECK(user.Profile().Experience == 0);
    CHECK(The<GameData>().Objects.Contains(flags));
    game.Seconds(1);
    // The same flag flies a second time, but its amount was emptied on the first arrival, so the
    // total stays 7.
    user.Take(flags);
    game.Seconds(1);
    CHECK(user.Profile().Experience == 7);
    CHECK_FALSE(The<GameData>().Objects.Contains(flags));
}

TEST_CASE("what a quest pays goes into the record; its gold is announced before it is added") {
    HeadlessGame game;
    User user;
    user.Profile().PartsShip = {{"attack", 1}};
    Quests::InitWorld::Load("me");
    user.Load();
    std::vector<int> goldSeen;
    user.onChangedInfo.Add(game, [&](CommanderInfo& info) { goldSeen.push_back(info.MoneyPoint); });

    The<GameData>().Objects.Registry(Make<Quests::Gold>(50, "Player"));
    The<GameData>().Objects.Registry(
        Make<Quests::RewardBox>(std::vector<PartShipData>{{"attack", 2}}, "Player"));
    The<GameData>().Update();
    // The gold is announced while the record still holds 0. The parts are announced afterwards,
    // when the 50 are in.
    CHECK(goldSeen == std::vector{0, 50});
    // One "attack" part from the start and two from the box make 3 in the same entry.
    CHECK(user.Profile().PartsShip[0].Count == 3);
}

TEST_CASE("the gold for a video is paid once, and none needs no window") {
    WholeGame game;
    game.StartToLobby();
    std::vector<std::string> told;
    const auto watch = [&](int gold) {
        return Launch(game.GetGame()->User->Gold(game.GetGame(), gold,
                                                 [&](auto& kind, auto&) { told.push_back(kind); }));
    };

    const auto paying = watch(200);
    game.Seconds(1.1);
    game.Press("OK");
    REQUIRE(game.Until([&] { return !paying; }));
    // If both the server and the arrival had booked the 200, this would be 1000.
    CHECK(game.Me().MoneyPoint == 800);

    watch(0);
    game.Frames(5);
    // The first video tells "gold" and the closing "". The second pays nothing, so it skips the
    // window and tells only the closing "".
    CHECK(told == std::vector<std::string>{"gold", "", ""});
}
