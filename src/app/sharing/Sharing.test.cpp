#include "app/sharing/ShareContent.h"
#include "app/sharing/ShareFacebook.h"
#include "app/sharing/WebAppHelper.h"
#include "app/spare/services/DynamicLinkReciever.h"
#include "app/spare/services/ReviewInAppInGooglePlay.h"
#include "foundation/info/GameInfo.h"
#include "platform/device/Device.h"
#include "platform/device/UrlOpener.h"
#include "platform/storage/Services.h"
#include "platform/web/RecordingWeb.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("sharing a text ends when the player is back; sharing a link ends even where it is switched off") {
    HeadlessGame game;
    bool focus = false;
    int finished = 0;
    ShareContent text([&] { return focus; });
    text.SentPost("Share", "Orvik", "Join me: ", "https://x", "", [&] { ++finished; });
    // Focus is still false, so the routine keeps waiting however many frames pass, and the
    // callback stays uncalled.
    game.Frames(5);
    CHECK(text.IsProcessing);
    CHECK(finished == 0);
    focus = true;
    game.Frames();
    CHECK(!text.IsProcessing);

    // The sharer is a temporary that is gone after this statement. No frame passes before the
    // check, so the answer must come inside the call and raise the count from 1 to 2.
    ShareFacebook({}).SentPost("Share", "Orvik", "Join me", "https://x", "", [&] { ++finished; });
    CHECK(finished == 2);
    CHECK(The<RecordingUrlOpener>().opened ==
          std::vector<std::string>{"mailto:?subject=Orvik&body=Join%20me%3A%20https%3A%2F%2Fx"});
}

TEST_CASE("a name travels through an invitation unchanged, and cannot add parameters") {
    HeadlessGame game;
    The<Services>().Set("shortLinkUrl", "https://short");
    The<Services>().Set("shortLinkKey", "k");
    The<RecordingWeb>().Answer("https://short/shortLinks?key=k", R"({"shortLink": "https://s/1"})");
    DynamicLinkReciever links("https://game/?invite", "go.game", "ios", "android", "7");
    // Unescaped, the `&` and `=` would start a parameter named gold, and the `+` and `%` could be
    // misread when decoding.
    const std::string name = "Eve&gold=9 +%";
    std::string made;
    links.CreateDynamicLink("A&B", "", "", {{"name", name}}, [&](const auto& link) { made = link; }, {});
    CHECK(links.IsProcessingCreate);
    // The short link comes from a web request, so the answer takes frames and the processing flag
    // shows when it is there.
    REQUIRE(game.Until([&] { return !links.IsProcessingCreate; }));
    CHECK(made == "https://s/1");

    const auto request = Json::Parse(The<RecordingWeb>().sent.at(0).body.value());
    CHECK(request["suffix"]["option"].AsText() == "UNGUESSABLE");
    // The long link carries the invitation address as the value of its own `link` parameter. This
    // parse undoes the outer escaping only; receiving that inner address undoes the rest.
    const auto longLink = DynamicLinkReciever::ParseQueryString(request["longDynamicLink"].AsText());
    CHECK(longLink.at("st") == "A&B");
    The<IncomingLinks>().onReceived.Raise(longLink.at("link"));
    // `invite` comes from the base address, where it has no value, and `name` is back in its
    // original form.
    CHECK(links.Data == DynamicLinkReciever::Parameters{{"invite", ""}, {"name", name}});
}

TEST_CASE("without a short-link service the caller gets the long link") {
    HeadlessGame game;
    DynamicLinkReciever links("https://game/?invite", "go.game", "", "", "");
    std::string fallback;
    links.CreateDynamicLink("", "", "", {{"id", "5"}}, {}, [&](const auto& link) { fallback = link; });
    game.Frames(3);
    // The id is appended to the base address with its `&` and `=` escaped, as `%26id%3D5`.
    CHECK(fallback == "https://game/?invite%26id%3D5");
    CHECK(The<RecordingWeb>().sent.empty());
}

TEST_CASE("of a repeated key the last one counts, and an odd part has no value") {
    // The second `a` replaces 1 with 3, `b` has no equals sign, and `c=1=2` has one too many, so
    // both of these end up empty.
    CHECK(DynamicLinkReciever::ParseQueryString("https://x/?a=1&b&c=1=2&a=3") ==
          DynamicLinkReciever::Parameters{{"a", "3"}, {"b", ""}, {"c", ""}});
}

TEST_CASE("the review dialog is for Android, and a web page names its platform") {
    HeadlessGame game;
    const auto node = game.Build(R"({"ReviewInAppInGooglePlay": {}})");
    for (auto platform : {PlatformKind::Desktop, PlatformKind::Android}) {
        The<Device>().platform = platform;
        node->SendMessage("RunReview");
        game.Frames(3);
    }
    // Two requests but one launch: the one made on the desktop is ignored.
    CHECK(The<ReviewService>().launches == 1);

    // The device is still Android from the loop, so even an address that contains gamejolt gives
    // `None`.
    CHECK(WebAppHelper::DetectTypeAuthorization("https://gamejolt") == TypeAuthorization::None);
    The<Device>().platform = PlatformKind::WebPage;
    CHECK(WebAppHelper::DetectTypeAuthorization("https://gamejolt") == TypeAuthorization::GameJolt);
    // Platform names match in any letter case, but facebook is not among the accepted ones.
    CHECK(WebAppHelper::GetTypeAuthorization("vK") == TypeAuthorization::VK);
    CHECK(WebAppHelper::GetTypeAuthorization("facebook") == TypeAuthorization::None);
    WebAppHelper::BrowserBrand("Edge");
    CHECK(The<GameInfo>().browser == Browser::Edge);
}

TEST_CASE("inside the editor nothing is shared or reviewed, and the developer signs in") {
    HeadlessGame game;
    // The editor counts as a developer, and it outweighs the Android platform set next.
    The<Device>().insideEditor = true;
    The<Device>().platform = PlatformKind::Android;
    bool finished = false;
    ShareContent text([] { return true; });
    text.SentPost("Share", "Orvik", "Join me", "", "", [&] { finished = true; });
    game.Build(R"({"ReviewInAppInGooglePlay": {}})")->SendMessage("RunReview");
    game.Frames(5);
    CHECK(finished);
    CHECK(The<RecordingUrlOpener>().opened.empty());
    CHECK(The<ReviewService>().launches == 0);
    // Outside the editor the same name would give `VK`.
    CHECK(WebAppHelper::GetTypeAuthorization("vk") == TypeAuthorization::Develop);
}
