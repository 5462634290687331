/*
 * Plays whole battles from the camp and checks the player's gold, the windows offered and whether
 * an advertisement follows. WithAds prepares a video, wins up to the first reward and collects the
 * logged earnings. The sums rest on two figures: the player starts with 600 gold and a plain win
 * brings 400. Several tests play battle after battle in one game, so their order matters.
 */
#include "app/config/RemoteConfig.h"
#include "battle/mode/state/BattleVisit.h"
#include "foundation/ui/Screen.h"
#include "platform/storage/Settings.h"
#include "screens/rewards/RewardSpinner.h"
#include "shop/ads/AdStandInPage.h"
#include "testing/CampGame.h"

#include <doctest/doctest.h>

namespace {

/// A player past his lessons, for whom a video is held ready.
struct WithAds : CampGame {
    /// The values of the "earn" events.
    std::string earned;

    explicit WithAds(int wins = 5) : CampGame(wins) {
        The<Log>().onEvent.Add(*this, [this](const auto&, const auto& what, const Log::Parameters& values) {
            // The values are strung together, so a second event would show: two of 400 would read
            // "400400".
            if (what == "earn")
                earned += values.at("value");
        });
    }

    void WinUpToTheReward(ModeBattle mode = ModeBattle::Classic) {
        // The video has to be ready before the battle, as the offer is made only if one can be
        // shown.
        camp->LoadVideo();
        Attack(mode);
        state->EndBattleWith(Verdict::WIN);
        Press("Ok");
        Seconds(1);
    }
    /// Stops the spinner in its middle field, which triples the gold of a win.
    void SpinForTriple() { The<Scene>().Get<RewardSpinner>()->OnSpinComplete.Raise(3); }
    static bool ShowsAd() { return static_cast<bool>(The<Scene>().Get<AdStandInPage>()); }

    bool InterstitialAfter(Verdict verdict) {
        RemoteConfig& config = The<RemoteConfig>();
        // With an interval of 0, the time since the last advertisement holds none back.
        config.Set("AdsInterstitialSec_float", "0");
        Fight(verdict);
        Frames(2);
        const bool shown = ShowsAd();
        // Waits until the advertisement has gone, so that the next battle starts without it.
        REQUIRE(Until([] { return !ShowsAd(); }));
        return shown;
    }
};

} // namespace

TEST_CASE(
    "a watched video pays what the window shows, and spares the interstitial until after the next defeat") {
    WithAds game;
    // Proves that advertisements do come in this setup; otherwise their absence below would say
    // nothing.
    CHECK(game.InterstitialAfter(Verdict::DRAW));
    const int before = game.Me().MoneyPoint;
    game.WinUpToTheReward();
    game.SpinForTriple();
    REQUIRE(game.Until([&] { return game.CanPress("OkOnly"); }));
    // Three times the 400 of a win. The balance below has to grow by the same sum, though the
    // server pays it in two parts.
    CHECK(game.Shows("1200"));
    CHECK(game.earned == "1200");
    game.ConfirmWindows();
    CHECK(game.Me().MoneyPoint == before + 1200);
    CHECK(!game.ShowsAd());

    // The order is the test: the video still spares this win and the defeat after it, and
    // ShowDefeat clears the mark, so the next win brings the advertisement.
    CHECK(!game.InterstitialAfter(Verdict::WIN));
    CHECK(!game.InterstitialAfter(Verdict::FAIL)); // It would give the loser nothing.
    CHECK(game.InterstitialAfter(Verdict::WIN));
}

TEST_CASE("a video that is left early, or never starts, leaves the battle's gold to be taken") {
    for (const bool starts : {true, false}) {
        WithAds game;
        game.WinUpToTheReward();
        if (!starts)
            game.GetGame()->Advertisement->Load("", "REWARD", {}, {}); // It gives up the one that it held.
        game.SpinForTriple();
        if (starts) {
            game.Press("Close");
            game.Seconds(2);
            game.Press("OK");
        }
        REQUIRE(game.Until([&] { return game.CanPress("OkOnly"); }));
        CHECK(game.earned == "400");
        game.ConfirmWindows();
        // 600 at the start and the plain 400, with nothing added by the video.
        CHECK(game.Me().MoneyPoint == 1000);
    }
}

TEST_CASE("the first fight has no offer, and one who has paid gets twice the gold and no advertising") {
    WithAds newcomer(0);
    newcomer.WinUpToTheReward();
    CHECK(!The<Scene>().Get<RewardSpinner>());
    newcomer.ConfirmWindows();
    CHECK(!newcomer.InterstitialAfter(Verdict::WIN));

    newcomer.Me().Payments = 1;
    const int before = newcomer.Me().MoneyPoint;
    newcomer.WinUpToTheReward();
    CHECK(!The<Scene>().Get<RewardSpinner>());
    newcomer.ConfirmWindows();
    // Twice 400, without a spinner or a video.
    CHECK(newcomer.Me().MoneyPoint == before + 800);
    CHECK(!newcomer.InterstitialAfter(Verdict::FAIL));
}

TEST_CASE("a win with towers offers a video unless an interstitial is due, and leads back either way") {
    WithAds game;
    game.WinUpToTheReward(ModeBattle::RotateTowerCannon);
    // The setting is written only when the offer is put up, so it shows that the offer was made.
    // The test clock stands on the 15th.
    CHECK(The<Settings>().GetInt("DayShowBonus") == 15);
    game.Press("Close");
    game.AwaitCamp();
    CHECK(game.Me().MoneyPoint == 1000);

    game.WinUpToTheReward(ModeBattle::RotateTowerCannon);
    game.Press("Watch");
    game.Seconds(9);
    CHECK(!game.camp->IsCurrent());
    game.ConfirmWindows();
    // The first win left 1000; this one adds 400, and the video 600.
    CHECK(game.Me().MoneyPoint == 1400 + 600);

    // Now an interstitial is due and the player has more than 600 gold, so Reward leaves before it
    // offers anything and he is back in the camp within the second.
    The<RemoteConfig>().Set("AdsInterstitialSec_float", "0");
    game.WinUpToTheReward(ModeBattle::RotateTowerCannon);
    CHECK(game.camp->IsCurrent());
}

TEST_CASE("what was still to be read when the player goes does not follow him out of the battle") {
    WithAds game;
    game.WinUpToTheReward(ModeBattle::RotateTowerCannon);
    game.Press("Close");
    // Put up by hand after the last press, to stand for a message that nobody has closed.
    const auto late = Screen::PutUp("screens/DontCloseRewardVideo", "Canvas");
    game.AwaitCamp();
    CHECK(!late);
}

TEST_CASE("a new kind is presented until it is confirmed, and an unknown one holds nobody up") {
    CampGame game;
    game.Attack();
    int closed = 0;
    Launch(game.state->Visit()->OpenNewShip("troop2", [&] { ++closed; }));
    game.Seconds(2);
    // Two seconds pass without a press, and the presentation must still be waiting.
    CHECK(closed == 0);
    game.Press("Ok");
    game.Frames(2);
    CHECK(closed == 1);

    Launch(game.state->Visit()->OpenNewShip("dragon", [&] { ++closed; }));
    game.Frames(2);
    // No press this time: the callback comes by itself, and exactly one error names the unknown
    // kind.
    CHECK(closed == 2);
    CHECK(TakeErrors("dragon") == 1);
}
