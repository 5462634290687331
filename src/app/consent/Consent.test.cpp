/*
 * Plays the consent flow from its start to the finished callback, and the windows and scenes
 * around it, with a service whose answers the tests control. A Flow starts the steps and then lets
 * time pass until they are done or a limit is reached. What the steps read, such as the platform,
 * the network or an earlier consent, is set before Start().
 */
#include "app/consent/ConsentWindow.h"
#include "app/consent/UserConsentManager.h"
#include "app/spare/services/GDPRConsent.h"
#include "platform/device/Device.h"
#include "platform/device/UrlOpener.h"
#include "platform/storage/Services.h"
#include "testing/WholeGame.h"

#include <doctest/doctest.h>

namespace {

// Asks for consent and leaves its banner open until the test calls closeBanner. With answers off,
// neither callback of Initialize() is called, which is how a silent service looks to CmpStep.
struct StrictRegion : ConsentService {
    bool answers = true;
    int banners = 0;
    std::function<void(const Consents&)> closeBanner;

    void Initialize(std::function<void(const ReadyStatus&)> onReady,
                    std::function<void(const std::string&)>) override {
        if (answers)
            onReady({.shouldCollectConsent = true, .consents = {{"ads"}}});
    }
    void ShowFirstLayer(std::function<void(const Consents&)> onAnswer) override {
        ++banners;
        closeBanner = onAnswer;
    }
};

struct Flow : WholeGame {
    UserConsentManager& manager = UserConsentManager::Instance();
    bool finished = false;

    void Start() {
        manager.StartFlow(*this, [this] { finished = true; });
    }
    bool Finishes(double withinSeconds) {
        return Until([this] { return finished; }, withinSeconds);
    }
};

} // namespace

TEST_CASE_FIXTURE(Flow, "the banner comes where the region asks for it, and only once at a time") {
    auto& service = Provide<ConsentService, StrictRegion>();
    Start();
    Press("Accept");
    // The game's own window has been accepted, but the flow still waits for the banner, which has
    // no time limit.
    CHECK_FALSE(Finishes(1));
    CHECK(manager.CmpIsReadyButNotShown());
    service.closeBanner({{"ads", true}});
    CHECK(Finishes(1));
    CHECK(manager.NeedShowCmpButton());

    ::Launch(manager.ShowCmpFromSettings());
    ::Launch(manager.ShowCmpFromSettings());
    Frames();
    // One banner came from the flow and one from the first launch; the second launch found that
    // one still open and gave up.
    CHECK(service.banners == 2);
}

TEST_CASE("a silent service is waited for twenty seconds, without a network five") {
    for (const auto [online, seconds] : {std::pair{true, 20}, {false, 5}}) {
        Flow flow;
        flow.step = 0.1;
        Provide<ConsentService, StrictRegion>().answers = false;
        The<Device>().networkOn = online;
        // With a stored consent GdprStep shows no window, so the wait measured is that of CmpStep.
        flow.manager.context.SetGdprConsent(true);
        flow.Start();
        // Each limit is closed in from both sides: online the flow is unfinished after 19.5
        // seconds and done by 20.5, offline it is 4.5 and 5.5.
        CHECK_FALSE(flow.Finishes(seconds - 0.5));
        CHECK(flow.Finishes(1));
    }
}

TEST_CASE_FIXTURE(Flow, "without a ruleset nobody waits for the service") {
    manager.settings.rulesetId.clear();
    manager.context.SetGdprConsent(true);
    Start();
    // InitStep sets CmpInitializationError here, which ends the wait of CmpStep at once instead of
    // after 5 or 20 seconds.
    CHECK(Finishes(0.5));
    CHECK(TakeErrors("ruleset") == 1);
}

TEST_CASE_FIXTURE(Flow, "the window opened from the settings informs, in any language, and stores nothing") {
    The<Services>().Set("termsOfUseUrl", "https://example.org/terms");
    const auto window = ::Launch(manager.ShowGdprWindow(true, "ru"));
    Press("Условия");
    CHECK(The<RecordingUrlOpener>().opened == std::vector<std::string>{"https://example.org/terms"});
    // The window holds its own Localization, so its Russian leaves the game's language alone.
    CHECK(The<Localization>().Language() == "English");

    The<Localization>().SetLanguage("Russian");
    Press("Privacy");
    CHECK(Shows(Localized("Consent.PrivacyInShort")));
    CHECK_FALSE(Shows(Localized("Consent.TermsInShort")));
    // A second press on the same button turns back to the first page, which is the terms when
    // opened from the settings.
    Press("Privacy");
    CHECK(Shows(Localized("Consent.TermsInShort")));
    CHECK_FALSE(Shows(Localized("Consent.Header")));
    Press("Accept");
    CHECK(Until([&] { return !window; }));
    CHECK_FALSE(manager.GdprConsent());
}

TEST_CASE("the window's type follows the language") {
    const auto sizeIn = [](const char* code) {
        Flow flow;
        Launch(flow.manager.ShowGdprWindow(true, code));
        flow.Frames();
        return The<Scene>().Get<ConsentWindow>()->description->FontSize();
    };
    CHECK(sizeIn("de") < sizeIn("en"));
}

TEST_CASE("only iOS is asked about tracking") {
    for (const auto platform : {PlatformKind::Desktop, PlatformKind::Android, PlatformKind::IOS}) {
        Flow flow;
        The<Device>().platform = platform;
        flow.manager.context.SetGdprConsent(true);
        flow.Start();
        REQUIRE(flow.Finishes(1));
        CHECK(flow.manager.context.AttEverAnswered() == (platform == PlatformKind::IOS));
    }
}

TEST_CASE("the advertising network's form settles the question either way") {
    for (const bool allowed : {true, false}) {
        HeadlessGame game;
        The<AdsConsentService>().status = AdsConsentService::Status::Required;
        The<AdsConsentService>().canRequestAds = allowed;
        const auto consent = Node::Create("Consent")->Add<GDPRConsent>();
        REQUIRE(game.Until([] { return The<GameInfo>().gdprAsked; }));
        // Both answers set gdprAsked, so waiting for it works either way, and only gdprConsented
        // tells them apart.
        CHECK(The<GameInfo>().gdprConsented == allowed);
        CHECK(consent->noAllow == !allowed);
    }
}

TEST_CASE("the scene before the start moves on by itself, or by its button if it has one") {
    // Each subcase runs the test from the top with a new game, and both end at the last check.
    HeadlessGame game;
    SUBCASE("by itself") {
        game.Build(R"({"AttPermissionRequestFull": {}})");
    }
    SUBCASE("by its button") {
        game.Build(R"({"Canvas": {}, "AttPermissionRequestFull": {"btnContinue": "Continue"},
            "children": [{"name": "Continue", "from": "ui/Button"}]})");
        game.Seconds(1);
        CHECK(The<Scene>().Name() != "StartGame");
        game.Press("Continue");
    }
    CHECK(game.Until([] { return The<Scene>().Name() == "StartGame"; }, 1));
}
