/*
 * Plays the network's part by hand to check when `AdmobWrapper` lets an advertisement load and
 * show, in which order it tells observers and callers, and where payments are reported. The
 * fixture owns the wrapper, moves time and updates it, and gathers the callbacks in `heard`, so
 * one string compares both the calls and their order. The last test runs on the desktop network
 * instead and looks at its page.
 */
#include "app/analytics/GameEventsService.h"
#include "app/analytics/SocialNetwork.h"
#include "foundation/info/GameInfo.h"
#include "platform/device/AnalyticsLog.h"
#include "shop/ads/AdmobWrapper.h"
#include "testing/ScriptedAdNetwork.h"
#include "testing/StagedGame.h"

#include <doctest/doctest.h>

namespace {

struct Ads : StagedGame {
    // Must be declared before `ads`, whose initializer fills it through `MakeNetwork`. The wrapper
    // owns the network, and this only refers to it.
    Ref<ScriptedAdNetwork> network;
    AdmobWrapper ads{MakeNetwork()};
    std::string heard;

    Owned<IAdNetwork> MakeNetwork() {
        auto made = Make<ScriptedAdNetwork>();
        network = made;
        return made;
    }
    // Takes whatever arguments it is called with, so one kind of note serves observers, callbacks
    // and failures.
    auto Note(std::string word) {
        return [this, word](auto&&...) { heard += word + " "; };
    }
    void Pass(double seconds) {
        Seconds(seconds);
        ads.Update();
    }
    void Hold(const std::string& kind) {
        ads.Load("", kind, {}, {});
        network->Answer();
    }
};

} // namespace

TEST_CASE_FIXTURE(Ads, "a video loads once at a time, and can be shown two seconds after its load") {
    ads.Load("", "REWARD", Note("loaded"), Note("failed"));
    ads.Load("", "REWARD", Note("twice"), Note("twice"));
    ads.Load("", "reward", Note("unknown"), Note("unknown"));
    CHECK(network->LoadsWaiting() == 1);
    network->Fail("no fill");
    CHECK(!ads.IsLoading("REWARD"));

    Pass(3);
    ads.Load("", "REWARD", Note("loaded"), Note("failed"));
    network->Answer();
    // The load was at 3 seconds, so at 4.9 the video is held but may not be shown yet, and at 5.1
    // it may.
    Pass(1.9);
    CHECK((ads.IsLoaded("REWARD") && !ads.IsCanShow("REWARD") && !ads.IsCanShow("TEST")));
    Pass(0.2);
    CHECK(ads.IsCanShow("REWARD"));
    CHECK(heard == "failed loaded ");

    The<GameInfo>().gdprConsented = true;
    // A bench video takes the place of the held one as soon as it is requested, and its load does
    // not start the two seconds anew.
    ads.Load("", "TEST", {}, {});
    CHECK(!ads.IsLoaded("REWARD"));
    network->Answer();
    CHECK(ads.IsCanShow("REWARD"));
    CHECK(network->configured == 2);
}

TEST_CASE_FIXTURE(Ads, "observers hear a video before its caller does, a frame after the network has told") {
    ads.rewardedVideoShown.Add(*this, Note("shown"));
    ads.rewardedVideoFinished.Add(*this, Note("seen-end"));
    ads.rewardedVideoClosed.Add(*this, Note("seen-close"));
    ads.Show("", "REWARD", Note("nothing held"), Note("nothing held"));
    Hold("REWARD");
    ads.Show("", "REWARD", Note("end"), Note("close"));
    CHECK((ads.IsOpen() && !ads.IsLoaded("REWARD")));
    ads.Show("", "REWARD", Note("spent"), Note("spent"));

    // The video counts as closed at once, but the words for its end and its closing wait for the
    // next frame.
    network->Reward();
    network->Close();
    CHECK(!ads.IsOpen());
    CHECK(heard == "shown ");
    Frames();
    CHECK(heard == "shown seen-end end seen-close close ");
}

TEST_CASE_FIXTURE(Ads, "an interstitial loads only when the interval since the last one has passed") {
    // Half seconds add up exactly, so the clock lands on 69.5, where loading is refused, and on
    // 70, where it is allowed. The second round counts from the showing in the first.
    step = 0.5;
    for (int round = 0; round < 2; ++round) {
        Pass(69.5);
        ads.Load("", "INTER", {}, {});
        CHECK(!ads.IsLoading("INTER"));
        Pass(0.5);
        Hold("INTER");
        // `Show` works right after the load; the two seconds bind `IsCanShow`. An interstitial
        // leaves the first callback uncalled.
        ads.Show("", "INTER", Note("finished"), Note("closed"));
        CHECK(!ads.IsOpen());
        network->Close();
    }
    CHECK(heard == "closed closed ");
}

TEST_CASE_FIXTURE(Ads, "revenue goes to the services of its format, and nothing is not reported") {
    using enum AnalyticsLog::Service;
    The<GameEventsService>().Initialize();
    The<SocialNetwork>().Init([] {});
    ads.IntervalShowInterAds = 0;
    auto& log = The<AnalyticsLog>();
    const auto says = [&](AnalyticsLog::Service service, const char* piece) {
        return log.Lines(service).size() == 1 && Strings::Contains(log.Lines(service)[0], piece);
    };
    const auto showAndPay = [&](const char* kind) {
        Hold(kind);
        ads.Show("", kind, {}, {});
        // Drops what the showing itself logged, so that only payments count. The second one, 4500
        // millionths, is 0.0045 EUR.
        log.Clear();
        network->Pay(0);
        CHECK(log.Entries().empty());
        network->Pay(4500, "EUR");
        Frames();
    };

    showAndPay("REWARD");
    CHECK(says(GameEvents, "reward"));
    CHECK(says(Social, "AdImpression"));
    CHECK(log.Lines(Attribution).empty());
    CHECK(!disk->files.contains("fb.data"));

    showAndPay("INTER");
    CHECK(says(GameEvents, "inter"));
    CHECK(says(Social, R"(ad_revenue_max {"value":0.01,"fb_num_items":1,"fb_currency":"USD")"));
    CHECK(says(Attribution, "EUR"));
    CHECK(Strings::Contains(disk->files["fb.data"], "0.004"));
}

TEST_CASE("the stand-in's page covers everything, and rewards only a video that ran to its end") {
    struct Case {
        const char* kind;
        bool closesEarly;
        double seconds;
        const char* heard;
    };
    for (const Case row : {Case{"REWARD", false, 5, "end close "}, Case{"REWARD", true, 0, "close "},
                           Case{"INTER", false, 1.5, "close "}, Case{"INTER", true, 0, "close "}}) {
        CAPTURE(row.kind);
        StagedGame game;
        game.Build(
            R"({ "name": "Below", "from": "ui/Button", "at": "top-left", "Height": { "is": "overLoading" } })",
            The<Scene>().Find("CanvasUnscale"));
        // The page has to run to its end even while the game's time stands still.
        The<Clock>().timeScale = 0;
        AdmobWrapper ads;
        ads.IntervalShowInterAds = 0;
        ads.Load("", row.kind, {}, {});
        // The desktop network answers a load on the next frame.
        game.Frames();
        std::string heard;
        ads.Show("", row.kind, [&] { heard += "end "; }, [&] { heard += "close "; });
        CHECK(!game.CanPress("Below"));

        if (row.closesEarly) {
            game.Press("Close");
        } else {
            // For the full video nothing is heard at 4.9 seconds, and both words are by 5.1.
            game.Seconds(row.seconds - 0.1);
            CHECK(heard == "");
        }
        game.Seconds(0.2);
        CHECK(heard == row.heard);
        CHECK(game.CanPress("Below"));
    }
}
