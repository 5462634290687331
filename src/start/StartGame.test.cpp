/*
 * Plays the start of the whole game inside a test and checks what a player meets on the way to the
 * lobby: consent, language, sign-in, damaged files, failing saves. Restart begins a new session on
 * the same disk, so what was saved before it is what the next launch finds, unless a lambda spoils
 * a file in between. Device and service settings go in before the launch, fields of the start
 * component right after it. Errors that a case provokes on purpose are collected with TakeErrors,
 * which also tells how many there were.
 */
#include "start/StartGame.h"

#include "app/PlatformDependencies.h"
#include "app/WebPage.h"
#include "app/analytics/StatisticFake.h"
#include "app/consent/UserConsentSettings.h"
#include "app/scene/PauseManager.h"
#include "engine/render/Presenter.h"
#include "lobby/StateOrvikLobby.h"
#include "platform/device/AnalyticsLog.h"
#include "platform/device/Device.h"
#include "platform/storage/Settings.h"
#include "platform/window/NullWindow.h"
#include "player/local/FakeServerAPI.h"
#include "testing/WholeGame.h"

#include <doctest/doctest.h>

namespace {

// Saves on demand instead of waiting for the game to do it. The server has to be the local one, or
// the cast has nothing to call.
void Save(WholeGame& game) {
    game.GetGame()->Server.As<FakeServerAPI>()->Save();
    game.Frames();
}

// Hands out the component early enough for a test to change fields such as useAuthPlatform or
// clearLocalData before the start reads them.
Ref<StartGame> Launched(WholeGame& game) {
    game.LaunchConsented();
    return The<Scene>().Get<StartGame>();
}

} // namespace

TEST_CASE(
    "three starts: the first asks for consent, the second knows the player, the third mends a damaged save") {
    WholeGame game;
    game.Launch();
    game.Seconds(1);
    // A second without an answer must not produce a game: GetGame stays null until consent is
    // settled.
    CHECK_FALSE(game.GetGame());
    game.Press("Accept");
    // Both texts have to be in view in the same frame.
    CHECK(game.Until([&] { return game.Shows("1.0.0") && game.Shows("50%"); }));
    CHECK(game.Until([&] { return game.Shows("Tip"); }));
    REQUIRE(game.Reaches<StateOrvikLobby>());
    // The second spent waiting before Accept counts towards this limit too.
    CHECK(The<Clock>().RealTime() < 6);
    CHECK(The<Settings>().GetText("GPRD") == "True");
    CHECK(game.Me().MoneyPoint == 600);
    const auto id = game.Me().ID;
    game.Me().Experience = 77;
    Save(game);

    game.Restart();
    // Accept is not pressed this time: the stored consent has to carry the start to the lobby.
    game.Launch();
    REQUIRE(game.Reaches<StateOrvikLobby>());
    CHECK(game.Me().ID == id);
    CHECK(game.Me().Experience == 77);

    // The lambda works on the disk between the two sessions. Since at() throws for a missing key,
    // this also proves that the save was written under that name.
    game.Restart([&] { game.disk->files.at("user_safe.info") = "eaten by mice"; });
    game.Launch();
    REQUIRE(game.Reaches<StateOrvikLobby>());
    // One reported error, and still the same ID and 77 points: the record has to come from
    // something other than the spoiled text.
    CHECK(TakeErrors("user_safe.info") == 1);
    CHECK(game.Me().ID == id);
    CHECK(game.Me().Experience == 77);
}

TEST_CASE("a player whose settings are lost keeps their progress") {
    WholeGame game;
    game.StartToLobby();
    game.Me().Experience = 77;
    Save(game);

    game.Restart([&] { game.disk->files.at("settings.json") = "eaten by mice"; });
    game.StartToLobby();
    CHECK(game.Me().Experience == 77);
    // A second round shows that saving still works after the loss: the next start has to find 78,
    // not the older 77.
    game.Me().Experience = 78;
    Save(game);

    game.Restart();
    game.StartToLobby();
    CHECK(game.Me().Experience == 78);
}

TEST_CASE("the language is the stored one, else the nearest to the system's") {
    struct Case {
        std::string stored, system, spoken;
    };
    // Ukrainian falls to Russian as its nearest language, an unknown code to English. In the last
    // row the stored German wins over a system that speaks Russian.
    for (const auto& [stored, system, spoken] : {Case{"", "uk", "Russian"},
                                                 {"", "ko", "Korean"},
                                                 {"", "xx", "English"},
                                                 {"German", "ru", "German"}}) {
        WholeGame game;
        The<Device>().systemLanguage = system;
        if (!stored.empty())
            The<Settings>().SetText("Language", stored);
        // Consent stays unanswered here, so the language has to be settled in the first frames,
        // before any game exists.
        game.Launch();
        game.Frames();
        CHECK(The<Localization>().Language() == spoken);
    }
}

TEST_CASE("nothing that the platform lacks keeps the player out") {
    WholeGame game;
    SUBCASE("its services") {
        The<PlatformDependencies>().status = DependencyStatus::Outdated;
        game.StartToLobby();
        CHECK(TakeErrors("Outdated") == 1);
    }
    SUBCASE("an answer about its services") {
        // The missing answer has to be waited out. With frames of a tenth of a second, the 20
        // seconds allowed below take at most about 200 of them.
        game.step = 0.1;
        The<PlatformDependencies>().status.reset();
        game.LaunchConsented();
        CHECK(game.Reaches<StateOrvikLobby>(20));
        CHECK(TakeErrors("no answer") == 1);
    }
    SUBCASE("the settings of the consent") {
        game.Data(UserConsentSettings::file, R"({"steps": ["CmpStep"]})");
        // A plain launch without pressing Accept: where no step can be shown, the player is not
        // asked and consent is stored as False.
        game.Launch();
        REQUIRE(game.Reaches<StateOrvikLobby>());
        CHECK(TakeErrors("Can't find GDPR or CMP step") == 1);
        CHECK(The<Settings>().GetText("GPRD") == "False");
        // Consent that was not given must not reach the analytics, so no setup line may begin with
        // Grant.
        for (const auto& call :
             The<AnalyticsLog>().Lines(AnalyticsLog::Service::Main, AnalyticsLog::Kind::Setup))
            CHECK_FALSE(call.starts_with("Grant"));
    }
    SUBCASE("the way in which they signed in before") {
        game.StartToLobby();
        game.Me().AuthorizationType = 4;
        Save(game);
        game.Restart();
        // Without this flag the stored way of signing in would not be tried again. With it the
        // attempt fails with one error, and the player goes on as the local user.
        Launched(game)->useAuthPlatform = true;
        REQUIRE(game.Reaches<StateOrvikLobby>());
        CHECK(TakeErrors("no platform to sign in to") == 1);
        CHECK(game.GetGame()->SocialPlatform->Name() == "local");
    }
}

TEST_CASE("in a web page the start waits for the page's configuration") {
    WholeGame game;
    game.StartToLobby();
    game.Me().AuthorizationType = 3;
    Save(game);
    game.Restart();
    The<Device>().platform = PlatformKind::WebPage;
    const auto start = Launched(game);
    start->useAuthPlatform = true;
    game.Seconds(1);
    CHECK(The<WebPage>().calls.size() == 1);
    // The game exists by now, but its server has to wait for what the page says.
    CHECK_FALSE(game.GetGame()->Server);

    // This message is what lets the start go on; nothing else changes between the check above and
    // the lobby below.
    start->GetNode().SendMessage("Config", std::string(R"({"platform": "", "server": 1, "idUser": "7"})"));
    CHECK(game.Reaches<StateOrvikLobby>());
}

TEST_CASE("a start that clears the local data meets a new player") {
    WholeGame game;
    game.StartToLobby();
    const auto id = game.Me().ID;
    game.Me().Experience = 77;
    Save(game);

    game.Restart();
    Launched(game)->clearLocalData = true;
    // Consent has to be given once more, unlike in the other cases that use Launched, because the
    // clearing takes the stored answer with it.
    game.Press("Accept");
    REQUIRE(game.Reaches<StateOrvikLobby>());
    // A different ID shows that a new record was made, not that the old one was set back to zero.
    CHECK(game.Me().ID != id);
    CHECK(game.Me().Experience == 0);
}

TEST_CASE("a second start component goes, and a platform that cannot be built leaves the present one") {
    WholeGame game;
    const auto first = Launched(game);
    const auto second = game.Spawn("start/StartGame");
    REQUIRE(game.Reaches<StateOrvikLobby>());
    // The reference turns empty once the component is destroyed, which is how the test sees that
    // the second one has gone.
    CHECK_FALSE(second);

    // A reference that does not own: had the request replaced the platform, the old object would
    // be gone and the check below would fail.
    const Ref<ISocialPlatformExt> platform = game.GetGame()->SocialPlatform;
    first->GetNode().SendMessage("AuthGameCenterUser");
    CHECK(platform);
}

TEST_CASE("the title is seen in every frame until the tip comes") {
    WholeGame game;
    game.Launch();
    game.Frames();
    CHECK(game.Shows("ORVIK"));
    game.Press("Accept");
    // Stops at the first frame in which the title is gone or the tip is there. If even one frame
    // lay between the two, this would end without the tip and the next check would fail.
    REQUIRE(game.Until([&] { return !game.Shows("ORVIK") || game.Shows("Tip"); }));
    CHECK(game.Shows("Tip"));
    REQUIRE(game.Reaches<StateOrvikLobby>());
    CHECK_FALSE(game.Shows("ORVIK"));
}

TEST_CASE("the back key puts the game aside on Android only, and the game hears of it") {
    WholeGame game;
    The<Presenter>().Start();
    game.StartToLobby();
    std::vector<bool> pauses;
    PauseManager::Instance()->OnPauseChanged.Add(game, [&](bool paused) { pauses.push_back(paused); });
    const auto back = [&] {
        game.Key(KeyCode::Escape);
        game.Frames(2);
    };

    // On the default platform of the test the key has no effect; the same press counts once the
    // platform is Android.
    back();
    CHECK_FALSE(The<GameInfo>().appIsPausing);
    The<Device>().platform = PlatformKind::Android;
    back();
    CHECK(The<GameInfo>().appIsPausing);
    CHECK(game.IsIn<StateOrvikLobby>());

    // Two restored events in a row must be heard as a single end of the pause. The list also
    // proves that the first press of the key, before Android was set, told nobody anything.
    The<NullWindow>().events.assign(2, {.kind = InputEvent::Kind::Restored});
    game.Frames();
    CHECK(pauses == std::vector{true, false});
}

TEST_CASE("inside an editor the game speaks the test language and counts nothing") {
    WholeGame game;
    The<Device>().insideEditor = true;
    // The editor flag is set before the launch, the language right after it, in time for the start
    // to choose it.
    Launched(game)->testLanguage = "Russian";
    REQUIRE(game.Reaches<StateOrvikLobby>());
    CHECK(The<Localization>().Language() == "Russian");
    CHECK(game.GetGame()->Statistic.As<StatisticFake>());
}

TEST_CASE("a player is told once that nothing is saved, and again when it works") {
    WholeGame game;
    game.StartToLobby();
    game.disk->readOnly = true;
    // The first failed save brings up the message, which is then closed; the second failure must
    // stay silent.
    for (int gold : {1, 2}) {
        game.Me().MoneyPoint = gold;
        Save(game);
        game.Seconds(2);
        CHECK(game.Shows("Not saved!") == (gold == 1));
        if (gold == 1)
            game.Press("Ok");
        game.Seconds(2);
    }
    // A disk that is nearly full takes some of the files, and then fails again.
    for (int gold = 3; gold < 9; ++gold) {
        // The disk is read-only when the loop begins, so gold 3, 5 and 7 can be saved while 4, 6
        // and 8 cannot. Ten writable seconds are too short to announce that saving works, and a
        // new failure is no news to the player, so neither message may appear.
        game.disk->readOnly = !game.disk->readOnly;
        game.Me().MoneyPoint = gold;
        Save(game);
        game.Seconds(10);
        CHECK_FALSE((game.Shows("Not saved!") || game.Shows("Saved again!")));
    }
    // Only the presence of errors is checked, as their number depends on how often saving was
    // tried.
    CHECK(TakeErrors("Read-only file system") > 0);
    game.disk->readOnly = false;
    // Ten seconds of success were not enough above; here nothing fails for 36, and the good news
    // is due.
    game.Seconds(36); // Also when nothing else is saved in the meantime.
    CHECK(game.Shows("Saved again!"));
}
