/*
 * Plays rewarded videos against a scripted ad network and checks what the caller hears, what the
 * windows show and what the profile holds. Both callbacks of the Video fixture append a word to
 * one string, so a single comparison proves which calls came and in what order. Watch builds on
 * Start, and Start on Show, so a case can step in at the point that it needs. The last case opens
 * the chest directly, without a video.
 */
#include "shop/rewards/RewardVideo.h"

#include "platform/audio/RecordingAudio.h"
#include "screens/flyins/ResourceRender2D.h"
#include "shop/ads/AdmobWrapper.h"
#include "shop/rewards/RewardMaster.h"
#include "shop/rewards/RewardRender.h"
#include "testing/ScriptedAdNetwork.h"
#include "testing/ShopGame.h"

#include <doctest/doctest.h>

namespace {

struct Video : ShopGame {
    Ref<ScriptedAdNetwork> network;

    Video() {
        bench->SetEnabled(false);
        auto scripted = Make<ScriptedAdNetwork>();
        // The reference is taken before the wrapper gets the network, so that a case can still
        // drive it from behind.
        network = scripted;
        game->Advertisement = Make<AdmobWrapper>(std::move(scripted));
    }

    bool Show(const std::string& package = "gold", bool showReward = true) {
        return RewardVideo::Of(*game).Show(
            "Test", package, 800, [this](bool watched) { heard += watched ? "watched;" : "not;"; },
            [this](const std::string& kind, const auto&) { heard += (kind.empty() ? "over" : kind) + ";"; },
            showReward);
    }
    void Start(const std::string& package = "gold", bool showReward = true) {
        // Show refuses while a load is under way, so the network has to answer before the video
        // can start.
        game->Advertisement->Load("", "REWARD", {}, {});
        network->Answer();
        REQUIRE(Show(package, showReward));
    }
    void Watch(const std::string& package = "gold", bool showReward = true) {
        Start(package, showReward);
        network->Reward();
        network->Close();
        // This outlasts the one second allowed for a late reward, so the claim has been made when
        // Watch returns.
        Seconds(1.4);
    }
};

} // namespace

TEST_CASE_FIXTURE(Video, "a video that cannot start says so and calls nothing") {
    // The refusals come in turn from a video that is not loaded, a load under way and, after the
    // one success, a video still open.
    CHECK(!Show());
    game->Advertisement->Load("", "REWARD", {}, {});
    CHECK(!Show());
    network->Answer();
    CHECK(Show());
    CHECK(!Show());
    Seconds(3);
    CHECK(heard == "");
    CHECK(network->shown == 1);
}

TEST_CASE_FIXTURE(Video, "a watched video pays once, and its gold is counted when the coins fly") {
    Watch();
    // It comes after the decision and is dropped: 3000 and a single reward of 800 make 3800.
    network->Reward();
    CHECK(Saved()->MoneyPoint == 3800);
    // The closing has already asked for the next video.
    CHECK(network->LoadsWaiting() == 1);
    CHECK(Up("RewardGoldAds"));
    CHECK(!CanPress("OkOnly"));
    // Longer than the seven seconds of a window that closes itself. This one stays, because the
    // reward came before the closing, and the label still shows the old sum.
    Seconds(12);
    CHECK(heard == "watched;");
    CHECK(Text("ResourceInfo", "Gold/Label") == "3000");

    std::vector<Ref<ResourceRender2D>> coins;
    int landed = 0;
    RewardMaster::onSpawnedResource().Add(*this, [&](ResourceRender2D& coin) { coins.push_back(coin); });
    Press("OK");
    Seconds(0.85);
    // A coin counts as landed once its node is no longer active.
    for (const auto& coin : coins)
        landed += !coin->Transform()->ActiveSelf();
    CHECK(landed >= int(coins.size()) - 1); // the last one may still be on its way
    // Without any coins the check above would pass as 0 >= -1, so at least six must have landed.
    CHECK(landed > 5);
    Seconds(4);
    CHECK(heard == "watched;gold;over;");
    CHECK(The<RecordingAudio>().Count("goldup") == 1);
    CHECK(Text("ResourceInfo", "Gold/Label") == "3800");
    CHECK((!Up("RewardGoldAds") && !Up("WaitReward")));
    CHECK(Me().Stats.ViewRewardAds == 1);
}

TEST_CASE_FIXTURE(Video, "a video that is left early pays only if its reward comes within a second") {
    Start();
    network->Close();
    SUBCASE("in time, and then the gold window closes by itself") {
        // The claim is made at about 1 second and the window closes seven later, near 8. At 7.5 it
        // is still up, and at 8.7 all is over.
        Seconds(0.5);
        network->Reward();
        Seconds(7);
        CHECK(heard == "watched;");
        Seconds(1.2);
        CHECK(heard == "watched;gold;over;");
        CHECK(The<RecordingAudio>().Count("goldup") == 0);
        CHECK(Me().MoneyPoint == 3800);
    }
    SUBCASE("too late") {
        // The decision fell at 1 second, so this reward opens no waiting message, and the caller
        // hears nothing until the player confirms.
        Seconds(2);
        network->Reward();
        Seconds(3);
        CHECK((Up("DontCloseRewardVideo") && !Up("WaitReward")));
        CHECK(heard == "");
        Press("OK");
        CHECK(heard == "not;");
        CHECK(Me().MoneyPoint == 3000);
    }
}

TEST_CASE_FIXTURE(Video, "a video ends for its caller whatever the server and the templates do") {
    // The case runs afresh for each subcase. This value stands for those in which the server
    // grants nothing.
    std::string expected = "watched;not;";
    SUBCASE("without windows") {
        Watch("gold", false);
        expected = "watched;over;";
    }
    SUBCASE("an empty package") {
        Watch("setuppart");
        expected = "watched;over;";
    }
    SUBCASE("gold and parts") {
        Watch("helpbonus");
        CHECK(ConfirmGold() == 600);
        // The number of parts is left open: the clicks go on until the box is gone.
        while (Up("RewardBox"))
            ClickOn("RewardBox", "Ok");
        expected = "watched;gold;over;";
    }
    SUBCASE("no package") {
        BreakServer(false);
        Watch();
    }
    SUBCASE("an error") {
        BreakServer(true);
        Watch();
    }
    Seconds(1.2);
    CHECK(heard == expected);
    CHECK((!Up("RewardGoldAds") && !Up("WaitReward")));
}

TEST_CASE_FIXTURE(Video, "quitting between the end of a video and its claim loses nothing") {
    Start();
    network->Reward();
    network->Close();
    // Two frames are far short of the second that the routine waits, so the claim is left to the
    // quitting.
    Frames(2);
    const auto id = Me().ID;
    Restart();
    CHECK(FakeServerAPI::LoadLocalUserInfo(id)->MoneyPoint == 3800);
}

TEST_CASE_FIXTURE(ShopGame, "the chest pictures the multipliers that it knows, and can hold flags") {
    const auto pattern = The<Templates>().Get("screens/RewardGoldAds");
    RewardRender gold(pattern), flags(pattern);
    // 5 has a picture of its own and 4 has none. 4 comes second, on the chest that 5 has set up,
    // and the same picture is expected.
    for (const int multiplier : {5, 4}) {
        gold.OpenGoldWithAds(500, multiplier);
        CHECK(gold.Root()->Find("Offers/Ads/Picture")->Get<Image>()->sprite == "portraits/treasure");
    }

    std::set<std::string> tokens;
    flags.onSpawnedResource.Add(*this, [&](ResourceRender2D& token) { tokens.insert(token.Tag); });
    flags.OpenFlags(12);
    Press("OK");
    Seconds(0.5);
    // A set, because it matters what kind the tokens are and not how many of them fly.
    CHECK(tokens == std::set<std::string>{"flags"});
}
