/*
 * Holds the game in its loading state and changes one thing there, such as a service, the network
 * or a remote flag, to see whether loading waits, falls back or goes on. Services that loading
 * asks early are provided before the launch; the platform and the server are exchanged on the Game
 * that Loading returns. Whether the lobby is reached within some seconds is the usual sign of the
 * outcome.
 */
#include "start/StateOrvikLoadGame.h"

#include "app/config/RemoteConfig.h"
#include "battle/mode/StateOrvikBattle.h"
#include "engine/sound/Sounds.h"
#include "engine/text/Localization.h"
#include "lobby/StateOrvikLobby.h"
#include "platform/device/Device.h"
#include "platform/device/Notifications.h"
#include "platform/device/UrlOpener.h"
#include "platform/storage/Services.h"
#include "player/GameData.h"
#include "player/local/FakeServerAPI.h"
#include "player/quests/Player.h"
#include "player/quests/Treasure.h"
#include "testing/WholeGame.h"

#include <doctest/doctest.h>

namespace {

// Answers inside the call itself, so the newer version is known as soon as it has been asked for.
struct NewerVersion : RemoteConfigService {
    void Fetch(TimeSpan, const std::function<void(const Answer&)>& answer) override {
        answer({.values = {{"LastVersionGame_string", "9.9"}}});
    }
};

/// Answers when the test says so.
struct SlowPlatform : Tracked, ISocialPlatformExt {
    OnLogin waiting;

    std::string Name() const override { return "googlegame"; }
    void Authenticate(OnLogin callback, bool) override { waiting = callback; }
    void GetUserProfiler(OnProfile callback) override { callback(UserData{"account", "Ann"}); }
};

// Fails as many loads as refusals says, then serves like its base. With the default of 1, the
// first call sees 1 and fails, the second sees 0 and succeeds.
struct MoodyServer : FakeServerAPI {
    int refusals = 1;

    Request<Profile> LoadPlayerProfile2(Text id, Text name, Text avatar, int money, bool repeat) override {
        if (refusals-- > 0)
            return Request<Profile>::Failed("not now");
        return FakeServerAPI::LoadPlayerProfile2(id, name, avatar, money, repeat);
    }
};

// Returns while loading has only just begun, so a test can still replace services before they are
// used.
Game& Loading(WholeGame& game) {
    game.LaunchConsented();
    REQUIRE(game.Reaches<StateOrvikLoadGame>());
    return *game.GetGame();
}

bool ComesToShow(WholeGame& game, const char* key) {
    return game.Until([&] { return game.Shows(Localized(key)); });
}

} // namespace

TEST_CASE("a newer version is offered once a day, and the loading waits for the answer") {
    WholeGame game;
    Provide<RemoteConfigService, NewerVersion>();
    Loading(game);
    // Five seconds pass without the lobby, so the offer does hold the loading up.
    CHECK_FALSE(game.Reaches<StateOrvikLobby>(5));
    game.Press("Later");
    CHECK(game.Reaches<StateOrvikLobby>());

    game.Restart();
    // The newer version is on offer again after the restart, yet the lobby is reached without
    // pressing Later, because the offer was already made that day.
    Provide<RemoteConfigService, NewerVersion>();
    game.StartToLobby();
}

TEST_CASE("yes to a newer version leads to the store on Android, and elsewhere on into the game") {
    for (const bool android : {true, false}) {
        WholeGame game;
        Provide<RemoteConfigService, NewerVersion>();
        The<Device>().platform = android ? PlatformKind::Android : PlatformKind::Desktop;
        The<Services>().Set("storeUrl", "https://example.org/store");
        Loading(game);
        game.Press("Update");
        // On Android the player stays out of the lobby and one address is opened; elsewhere the
        // lobby comes and none is opened.
        CHECK(game.Reaches<StateOrvikLobby>(5) == !android);
        CHECK(The<RecordingUrlOpener>().opened.size() == (android ? 1 : 0));
    }
}

TEST_CASE("only a player with five fights has to wait for the internet") {
    WholeGame game;
    The<Device>().networkOn = false;
    // A new player has no finished fights, which is below five, so the missing network does not
    // stop them.
    game.StartToLobby();
    game.Me().Stats.FightsFinish = 5;
    // The fifth fight has to be in the stored record, since that is what the next start reads
    // while offline.
    game.GetGame()->Server.As<FakeServerAPI>()->Save();

    game.Restart();
    The<Device>().networkOn = false;
    Loading(game);
    CHECK_FALSE(game.Reaches<StateOrvikLobby>(5));
    CHECK(game.Shows(Localized("NoInternet")));
    // The bar rests at progressAtCheck, which is 0.4, for as long as the network is awaited.
    CHECK(game.Shows("40%"));
    The<Device>().networkOn = true;
    CHECK(game.Reaches<StateOrvikLobby>());
}

TEST_CASE("signing in through a platform") {
    WholeGame game;
    auto& services = Loading(game);
    services.SocialPlatform = Make<SlowPlatform>();
    const auto platform = services.SocialPlatform.As<SlowPlatform>();
    REQUIRE(game.Until([&] { return platform->waiting != nullptr; }));
    // A copy, because the callback is still called after the local user has taken the platform's
    // place.
    const auto answer = platform->waiting;

    SUBCASE("is remembered in the record") {
        // An AuthorizationInfo with nothing filled in still counts as signed in, whereas the bare
        // braces in the other cases are a refusal.
        answer(AuthorizationInfo());
        REQUIRE(game.Reaches<StateOrvikLobby>());
        CHECK(game.Me().AuthorizationType == 4);
        CHECK(game.Me().ShowAuthorizationPropose == 1);
    }
    SUBCASE("turns to the local user when it is refused") {
        answer({});
        CHECK(game.Shows(Localized("Connection error (Play Service)")));
        REQUIRE(game.Reaches<StateOrvikLobby>());
        CHECK(services.SocialPlatform->Name() == "local");
    }
    SUBCASE("can be given up after five seconds, and a late refusal changes nothing") {
        game.Seconds(4);
        // After four seconds the way out must not be open yet; the press below succeeds once it
        // is.
        CHECK_FALSE(game.CanPress("PlayLocally"));
        game.Press("PlayLocally");
        const Ref<ISocialPlatformExt> local = services.SocialPlatform;
        // The refusal comes twice, once during loading and once in the lobby. Had either made a
        // new platform, the reference taken before them would be empty at the last check.
        answer({});
        REQUIRE(game.Reaches<StateOrvikLobby>());
        answer({});
        CHECK(local->Name() == "local");
    }
}

TEST_CASE("a record that cannot be loaded is asked for again") {
    WholeGame game;
    // Exchanged during loading, before the record is asked for, so the refusal meets the first
    // request.
    Loading(game).Server = Make<MoodyServer>();
    CHECK(ComesToShow(game, "Connection error (4)"));
    REQUIRE(game.Reaches<StateOrvikLobby>());
    CHECK(game.Me().MoneyPoint == 600);
}

TEST_CASE("loading again leaves one player, who gets the gold of a quest once") {
    WholeGame game;
    game.StartToLobby();
    game.GetGame()->StateControllerGame.SetState<StateOrvikLoadGame>();
    REQUIRE(game.Reaches<StateOrvikLobby>());

    auto& objects = The<GameData>().Objects;
    // Exactly one user, and the same one that the game holds: the user of the first loading must
    // not stay behind.
    CHECK(objects.Gets<User>() == std::vector<Ref<User>>{game.GetGame()->User});
    CHECK(objects.Gets<Quests::Player>().size() == 1);
    objects.Registry(Make<Quests::Gold>(50, "Player"));
    game.Frames(3);
    // 600 at the start and 50 from the quest; paid twice it would be 700.
    CHECK(game.Me().MoneyPoint == 650);
    CHECK(The<Notifications>().Pending().size() == 5);
}

TEST_CASE("where the remote flag asks for it, a new player begins with a battle") {
    WholeGame game;
    Loading(game);
    // Set once loading has begun, but before it chooses between the lobby and a battle.
    The<RemoteConfig>().Set("ShowStartLeaderboad_bool", "true");
    REQUIRE(game.Reaches<StateOrvikBattle>());
    CHECK(game.GetGame()->StateControllerGame.State().As<StateOrvikBattle>()->topMenuRender);
    CHECK(The<Sounds>().IsPlaying("ambientStart"));
}
