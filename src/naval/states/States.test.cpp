/*
 * Plays through the naval states as a player would, by pressing buttons and letting game time pass
 * in a `NavalGame`, and then checks texts, windows, settings and the profile. The cases cover the
 * search for a server, the choice of language, stored fight results, the top bar around a battle,
 * and the way from the slim lobby to the island. For the search, `ListedServer` takes the place of
 * the game's own server, so that the test decides when it answers.
 */
#include "app/config/RemoteConfig.h"
#include "engine/text/Localization.h"
#include "naval/meta/base/BazaUpgrade.h"
#include "naval/server/NavalLocalServer.h"
#include "naval/states/StateBazaUpgrade.h"
#include "naval/states/StateLeaderboads.h"
#include "naval/states/StateLoadGame.h"
#include "platform/device/Device.h"
#include "screens/top/TopMenuUI.h"
#include "testing/NavalGame.h"

#include <doctest/doctest.h>

using namespace Tessaron;

namespace {

/// Has no redirect, lists one address, and answers echoes only when it is up.
struct ListedServer : NavalLocalServer {
    bool isUp = false;
    std::string address;

    ListedServer() : NavalLocalServer({}) {}
    Request<std::string> Redirect() override { return Request<std::string>::Failed("down"); }
    // One row with one cell, which is where `TryListedServers` looks for the address.
    Request<SheetRows> LoadGameConfig(Text) override { return Request<SheetRows>::Ready({{"http://spare"}}); }
    Request<std::string> Echo() override { return isUp ? GET("OK") : Request<std::string>::Failed("down"); }
    // Only notes the address, so that the test can see which one was chosen.
    void SetURL(Text given) override { address = given; }
};

} // namespace

TEST_CASE("the loading tries the listed server until it answers, and then tells a new player the story") {
    NavalGame game;
    game.Launch();
    REQUIRE(game.Reaches<StateLoadGame>());
    auto made = Make<ListedServer>();
    // The game takes ownership below, and the test still needs a way to switch the server on.
    const Ref<ListedServer> server = made;
    game.GetGame()->Server = std::move(made);

    game.Seconds(10);
    CHECK(server->address == "http://spare");
    // This text, and not "NoInternet", shows that the device has a network and just the server is
    // silent.
    CHECK(game.Shows(Localized("Connection error (1)")));
    server->isUp = true;
    game.FinishLoading();
    CHECK(game.windows == "StorytellerForm ");
}

TEST_CASE("where the naval game has no texts in the player's language, all is in English") {
    // A new game for each language, as the language is settled at launch.
    for (const auto& [system, spoken] : {std::pair("de", "English"), std::pair("ru", "Russian")}) {
        NavalGame game;
        The<Device>().systemLanguage = system;
        game.Launch();
        game.Frames();
        CHECK(The<Localization>().Language() == spoken);
    }
}

TEST_CASE("a stored fight that is unknown or unreadable is dropped, and pays nothing") {
    NavalGame game;
    game.Enter();
    // Names no fight, so the server has none that it could belong to.
    const ResultBattle win{.idWinner = game.Me().ID, .verdict = Verdict::WIN, .expFight = 300};
    for (const auto& stored : {ToSmallJson(win), std::string("{ broken")}) {
        // Has to be the key that `ReportOpenFight` reads at the next loading.
        The<Settings>().SetText("DontSaveResultFight", stored);
        game.Reopen();
        CHECK(!The<Settings>().Has("DontSaveResultFight"));
        // Had the win been paid, its 300 would have made this 1200.
        CHECK(game.Me().Experience == 900);
    }
    CHECK(game.windows == "");
}

TEST_CASE("a battle that no lobby has started brings its own top bar, and takes it away again") {
    NavalGame game;
    // doctest runs the body once for each subcase, each time with a new game.
    SUBCASE("the very first") {
        The<RemoteConfig>().Set("ShowStartLeaderboad_bool", "true");
        game.Launch();
        game.Confirm([&] { return game.IsIn<StateBattle>(); });
    }
    SUBCASE("from the slim lobby") {
        game.Enter();
        game.Shortcut("Slim lobby");
        game.Press("Fight");
    }
    // Read before the win is decided, because the win adds the 300 expected below.
    const int flags = game.Me().Experience;
    game.AwaitBattle()->Decide(Verdict::WIN);
    game.Press("Ok");
    CHECK(game.Until([&] { return game.Shows(std::to_string(flags + 300)); }));
    game.FinishLoading();
    // A bar left over from the battle would make this 2.
    CHECK(The<Scene>().GetAll<TopMenuUISettings>().size() == 1);
}

TEST_CASE("the slim lobby leads to the island, where a build runs on and a boost is paid once") {
    NavalGame game;
    game.Enter();
    game.Shortcut("Slim lobby");
    REQUIRE(game.Reaches<StateLeaderboads>());
    // Gives the visit time to load and build its screens before they are looked at.
    game.Seconds(3);
    CHECK(game.Shows(game.Me().Name));
    CHECK_FALSE_MESSAGE(game.CanPress("Rename"), "nobody would answer the pencil here");
    game.Press("Island");
    REQUIRE(game.Reaches<StateBazaUpgrade>());
    game.Seconds(2);
    game.Click(game.StateIfIn<StateBazaUpgrade>()->Page()->SlotOf(25)->Marker());
    game.Press("Build");
    // Leaving and coming back makes a new page, so finding "Boost" there shows that the build has
    // gone on without the old one.
    game.Press("Back");
    game.FinishLoading();

    game.Press("Island");
    game.Press("Boost");
    game.Press("Ok");
    CHECK(game.Me().Baza.At(25)->id == "building1");
    // The two bounds are exclusive, so 550 and 570 themselves fail.
    CHECK(game.Me().MoneyPoint > 550);
    CHECK(game.Me().MoneyPoint < 570);
    game.Seconds(2.5);
    // After the wait the screen has to show the same sum as the profile.
    CHECK(game.Shows(std::to_string(game.Me().MoneyPoint)));
}
