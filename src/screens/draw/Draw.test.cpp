/*
 * Runs the payout of a draw on a staged game, from splitting the award to the closing of its
 * window. The first case checks the arithmetic alone. The others register a `DrawState`, press the
 * button and then step frames until the task from `WaitComplete` has ended.
 */
#include "app/user/User.h"
#include "screens/draw/DrawRender.h"
#include "screens/draw/MagnetRender.h"
#include "screens/top/TopMenuUI.h"
#include "testing/StagedGame.h"

#include <doctest/doctest.h>

TEST_CASE("an award is split into full pieces and a rest") {
    // 75 / 7 gives ten full pieces, and 75 - 70 leaves a last one of 5.
    CHECK(PickupFlagsState(75, 7).Pieces() == std::vector{7, 7, 7, 7, 7, 7, 7, 7, 7, 7, 5});
    CHECK(PickupFlagsState(100, 10).Pieces().back() == 0);
    CHECK(PickupFlagsState(19, 1).Pieces().size() == 20);
    // A piece size of 0 must not divide: the whole award becomes the rest.
    CHECK(PickupFlagsState(9, 0).Pieces() == std::vector{9});
    CHECK(PickupFlagsState(0, 0).Pieces() == std::vector{0});
}

TEST_CASE("the window of a draw waits, pays at its button, and goes") {
    StagedGame game;
    auto user = Make<User>();
    const auto profile = user->Info.Get();
    DrawState draw(Make<PickupFlagsState>(75, 7));
    int paid = 75;
    SUBCASE("as the pieces land") {}
    SUBCASE("nothing that is booked already") {
        // Booked pieces fly with an amount of 0, so the same flight must leave the experience as
        // it was.
        draw.awardFlags->booked = true;
        paid = 0;
    }
    draw.CreateOrUpdateRender(game.canvas);
    const auto waiting = draw.WaitComplete();
    game.Seconds(1.9);
    CHECK(!game.CanPress("Ok"));
    CHECK(draw.Render()->awardFlags->Text()->Text() == "+75");

    game.Press("Ok");
    game.Frames(2);
    CHECK(!game.CanPress("Ok"));
    const auto pieces = game.canvas->GetAllInChildren<FlyFlagRender>();
    // Ten full pieces and the rest of 5, each with its own picture.
    REQUIRE(pieces.size() == 11);
    const Vec3 landing = game.canvas->GetInChildren<MagnetRender>()->GetNode().Position();
    CHECK(game.Until([&] { return glm::distance(pieces[0]->GetNode().Position(), landing) < 80; }));
    CHECK(game.Until([&] { return !waiting; }));
    CHECK(profile->Experience == paid);
    CHECK(!The<GameData>().Objects.Contains(draw));

    CHECK(game.Until([&] { return game.canvas->ChildCount() == 0; }));
    CHECK(game.screensLogged == "draw_opened draw_closed ");
    const TopMenuUI bar(game.Pattern("ResourceInfo"));
    // The landing point has to coincide with the flag icon of the top bar, which is a separate
    // template.
    CHECK(glm::distance(bar.Root()->Find("Flags/Icon")->Position(), landing) < 1);
}

TEST_CASE("a spawner makes one window, and an award without a user still ends") {
    StagedGame game;
    const auto spawner =
        game.Build(R"({"at": "fill", "SpawnDrawRender": {"prefabSpace": "@screens/Draw"}})", game.canvas);
    DrawState draw(Make<PickupFlagsState>(10, 1)), second(Make<PickupFlagsState>(10, 1));
    const auto waiting = draw.WaitComplete();
    second.WaitComplete();
    // Two states were registered, but the second found the spawner's window in place.
    CHECK(spawner->ChildCount() == 1);
    game.Press("Ok");
    CHECK(game.Until([&] { return !waiting; }));
    // Without a user the award logs one error and counts as picked, which is what ended the task
    // above.
    CHECK(TakeErrors("no user") == 1);
}
