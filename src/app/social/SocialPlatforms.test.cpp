/*
 * Runs the social platforms in a headless game and checks what they answer. Two helpers turn the
 * callbacks into return values, which works because these platforms answer inside the call. The
 * cases cover the local player, failed sign-ins and their reports, sign-in with an account, and
 * the question to the web page about its platform.
 */
#include "app/WebPage.h"
#include "app/social/CreateSocialPlatform.h"
#include "app/social/GoogleGamePlatform.h"
#include "app/spare/services/GameCenterPlatform.h"
#include "app/spare/services/PlatformReceiver.h"
#include "foundation/info/GameInfo.h"
#include "platform/storage/Services.h"
#include "platform/storage/Settings.h"
#include "platform/web/RecordingWeb.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

// Starts with a marker id, so that a callback that never ran differs from an answer of nothing,
// which means failure.
std::optional<UserData> ProfileOf(ISocialPlatformExt& platform) {
    std::optional<UserData> profile = UserData{"never answered"};
    platform.GetUserProfiler([&](const auto& answer) { profile = answer; });
    return profile;
}

// Gives "never answered" without a callback, an empty text on failure, and otherwise platform,
// login and password joined by slashes, such as "Free/100/word".
std::string LoginOf(ISocialPlatformExt& platform, bool silent = true) {
    std::string login = "never answered";
    platform.Authenticate(
        [&](const auto& info) {
            login = info ? info->authPlatform + "/" + info->login + "/" + info->password : "";
        },
        silent);
    return login;
}

Owned<ISocialPlatformExt> Create(TypeAuthorization type) {
    return CreateSocialPlatform("tester", "Tess", type);
}

} // namespace

TEST_CASE("the local player gets an id and a name once, and signs in at once") {
    HeadlessGame game;
    const auto first = ProfileOf(*Create(TypeAuthorization::None)).value();
    CHECK(first.id.size() == 36);
    CHECK(first.name.starts_with("Player_"));
    // The prefix "Player_" has 7 characters, which leaves 4 for the part that varies.
    CHECK(first.name.size() == 11);

    // The id and name must outlast a restart, since a new platform object is created afterwards.
    game.Restart();
    const auto platform = Create(TypeAuthorization::None);
    CHECK(ProfileOf(*platform)->id == first.id);
    CHECK(ProfileOf(*platform)->name == first.name);
    CHECK(ProfileOf(*Create(TypeAuthorization::Develop))->id == "tester");
    The<Services>().Set("localPassword", "word");
    CHECK(LoginOf(*platform) == "Free/100/word");
    // Set after the platform was created, to show that the name is read at each request and goes
    // before the stored one.
    The<Settings>().SetText("Name", "Hilda");
    CHECK(ProfileOf(*platform)->name == "Hilda");
}

TEST_CASE("what cannot be signed in to is reported, and only to an address that is set") {
    HeadlessGame game;
    const auto& sent = The<RecordingWeb>().sent;
    for (auto type :
         {TypeAuthorization::GoogleGameService, TypeAuthorization::GameCenter, TypeAuthorization::VK})
        CHECK(!Create(type));
    game.Frames(3);
    // No log address is set yet, so the three failed creations must send nothing.
    CHECK(sent.empty());

    The<Services>().Set("errorLogUrl", "https://log");
    The<GameInfo>().idUser = "u1";
    The<GameInfo>().versionClient = "2.0";
    // Made directly, because `Create` gives null for these types while there is no account.
    CHECK(LoginOf(*Make<GoogleGamePlatform>(), false) == "");
    CHECK(LoginOf(*Make<GameCenterPlatform>()) == "");
    game.Frames(3);
    // One report for each of the two failed sign-ins, in the order of the calls.
    REQUIRE(sent.size() == 2);
    // Compared unescaped to keep it readable; `val2` is the client version and `val3` begins with
    // the user id set above.
    CHECK(Url::Unescape(sent[0].url) == "https://log?ssid=&sheet=Log&action=SetData3&val1=GoogleGame&val2=2.0"
                                        "&val3=u1 Auth3 &val4=False Desktop Linux ");
}

TEST_CASE("with an account the platforms sign in, and only a full achievement unlocks") {
    HeadlessGame game;
    auto& service = The<AccountService>();
    service.installed = true;
    service.account = {"g7", "Greta", "https://avatar"};
    const auto platform = Create(TypeAuthorization::GoogleGameService);
    // There is no profile before the sign-in, even though the service already has an account.
    CHECK(!ProfileOf(*platform));
    CHECK(LoginOf(*platform) == "Android//g7");
    CHECK(ProfileOf(*platform)->urlAvatar == "https://avatar");

    int answers = 0;
    platform->ReportProgress("Win5", 0.99, [&](bool) { ++answers; });
    platform->ReportProgress("FirstWin", 1, [&](bool success) { answers += success; });
    // The first callback would count any answer and the second counts only success, so 1 means
    // that 0.99 went unanswered and 1 succeeded.
    CHECK(answers == 1);
    REQUIRE(service.achievements.size() == 1);
    CHECK(service.achievements[0].id == "FirstWin");

    GameCenterPlatform centre;
    // An empty callback must be accepted here.
    centre.ReportScore(40, centre.leaderboardID, {});
    CHECK(LoginOf(centre) == "IOS//g7");
    CHECK(GameCenterPlatform::m_Leaderboard()->scores.size() == 1);
    CHECK(ProfileOf(centre)->urlAvatar == "");
}

TEST_CASE("the page's answer about its platform reaches whoever asked") {
    HeadlessGame game;
    const auto node = game.Build(R"({"name": "Page", "PlatformReceiver": {}})");
    // Nobody has asked yet, so this answer must pass without harm.
    node->SendMessage("SetPlatform", std::string("unasked"));
    std::string platform;
    node->Get<PlatformReceiver>()->GetPlatform([&](const std::string& answer) { platform = answer; });
    // The question goes out as a call to the page; the answer comes back as a message to the node.
    CHECK(The<WebPage>().calls.at(0).at(0) == "GetPlatform");
    node->SendMessage("SetPlatform", std::string("vk"));
    CHECK(platform == "vk");
}
