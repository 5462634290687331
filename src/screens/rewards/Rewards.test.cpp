/*
 * Plays reward chest, spinner and part box in a staged game, by presses, taps at page coordinates
 * and simulated seconds. What comes out is read from the texts on screen, from counters that the
 * callbacks fill, and from the running log of opened and closed screens. The waits are part of
 * what is tested: some input must be ignored soon after a screen opens, and some callbacks must
 * not have run yet.
 */
#include "screens/rewards/OrvikRewardRender.h"
#include "screens/rewards/RewardBoxRender.h"
#include "screens/top/TopMenuUI.h"
#include "testing/StagedGame.h"

#include <doctest/doctest.h>

namespace {

struct ChestGame : StagedGame {
    Owned<OrvikRewardRender> chest = Make<OrvikRewardRender>(Pattern("RewardGold"));
    std::vector<float> multiplied;

    Ref<RewardSpinner> Offer(Verdict verdict) {
        chest->OpenGoldWithAds(400, verdict, [this](float factor) { multiplied.push_back(factor); });
        Seconds(0.7);
        return chest->Root()->GetInChildren<RewardSpinner>();
    }
};

} // namespace

TEST_CASE("the chest stays shut until it is opened, pours its coins into the bar, and closes once") {
    ChestGame game;
    const auto bar = Make<TopMenuUI>(game.Pattern("ResourceInfo"));
    int coins = 0, landed = 0;
    game.chest->onSpawnedResource.Add(game, [&](ResourceRender2D& token) {
        ++coins;
        bar->HoowerGold().AddResource(token);
    });
    // A token counts as landed only if it lies within 20 of the bar's icon and is switched off by
    // then; the bool adds 0 or 1.
    bar->HoowerGold().onHoowered.Add(game, [&](ResourceRender2D& token) {
        const Vec3 icon = bar->Root()->Find("Gold/Icon")->Position();
        landed += glm::distance(token.Transform()->Position(), icon) < 20 && !token.Transform()->ActiveSelf();
    });
    game.Seconds(1);
    CHECK((game.CanPress("Settings") && !game.CanPress("OkOnly")));

    game.chest->OpenGold(600);
    game.Seconds(1);
    CHECK(game.TextAt(game.chest->Root(), "Gold/Label") == "600");
    CHECK((!game.CanPress("Settings") && !game.CanPress("Stop")));
    game.Press("OkOnly");
    game.Seconds(1.7);
    CHECK(coins >= 5);
    CHECK(landed == coins);

    std::string closed;
    // The callback of the first call is kept and that of the second dropped. Half a second in,
    // "Settings" can be pressed again though no callback has run. Once the chest is destroyed,
    // `Close` calls back at once, for no time passes before the check.
    game.chest->Close([&] { closed += "first "; });
    game.chest->Close([&] { closed += "second "; });
    game.Seconds(0.5);
    CHECK((closed == "" && game.CanPress("Settings")));
    game.Seconds(0.6);
    game.chest->Destroy();
    game.chest->Close([&] { closed += "gone"; });
    CHECK(closed == "first gone");
    CHECK(game.screensLogged == "reward_opened reward_closed ");
}

TEST_CASE("the spinner reports the zone under the arrow, on every border too") {
    // The borders are 52, 30, 10, -10, -30 and -52. So 30 begins the second zone and pays 3, -29
    // is still in the fourth and pays 3, and -52, where no zone begins, falls to the last and pays
    // 2.
    for (const auto [angle, factor] : {std::pair{0.f, 5.f}, {40, 2}, {52, 2}, {30, 3}, {-29, 3}, {-52, 2}}) {
        CAPTURE(angle);
        ChestGame game;
        const auto spinner = game.Offer(Verdict::DRAW);
        spinner->angle = angle;
        spinner->StopSpin();
        game.Frames();
        // Stopping again must not add a second report: the vector has to hold exactly one factor.
        spinner->StopSpin();
        game.Frames();
        CHECK(game.multiplied == std::vector{factor});
    }
}

TEST_CASE("needle, field and button agree with what a win's spinner pays") {
    ChestGame game;
    const auto spinner = game.Offer(Verdict::WIN);
    game.Seconds(0.5);
    std::set<std::string> offers;
    // The frames must be enough for the arrow to cross every kind of zone, as the set of offers is
    // compared whole below.
    for (int frame = 0; frame < 120; ++frame) {
        game.Frames();
        const Rect field = RectTransform::Of(spinner->zoneAnims[spinner->Zone()]->GetNode()).ScreenRect();
        const float x = spinner->needle->GetNode().Position().x;
        CHECK((x > field.min.x - 6 && x < field.max.x + 6));
        offers.insert(spinner->prize->Text());
    }
    // This spinner pays other factors than the defaults: 400 times 1.5, 2 and 3.
    CHECK(offers == std::set<std::string>{"Claim 600", "Claim 800", "Claim 1200"});
    game.Press("Stop");
    game.Frames(2);
    REQUIRE(game.multiplied.size() == 1);
    CHECK(spinner->prize->Text() == fmt::format("Claim {}", 400 * game.multiplied[0]));
}

TEST_CASE("which offer a chest makes") {
    ChestGame game;
    SUBCASE("none after a surrender") {
        CHECK(!game.Offer(Verdict::CAPITULATION));
        CHECK(!game.CanPress("Ads"));
    }
    SUBCASE("the plain button where a spinner is missing") {
        // A draw does bring a spinner otherwise, so clearing the setting before the chest opens is
        // what leads to the plain button.
        game.chest->Root()->Get<OrvikRewardRenderSettings>()->spinWin = {};
        CHECK(!game.Offer(Verdict::DRAW));
        CHECK(game.CanPress("Ads"));
        CHECK(game.chest->Root()->Find("Offers/Ads/Picture")->Get<Image>()->sprite == "portraits/coinBag");
    }
    SUBCASE("no video once the gold is taken") {
        game.Offer(Verdict::FAIL);
        game.Press("Only 400");
        CHECK(!game.CanPress("Stop"));
    }
}

TEST_CASE("a tap beside the button counts once there was time to look") {
    ChestGame game;
    const Vec2 besideButtons{540, 1350};
    int taken = 0;
    game.chest->onConfirm.Add(game, [&] { ++taken; });
    game.chest->OpenGold(400);
    // The chest has been open for 0.7 seconds here and ignores the tap; at 1.7 seconds the same
    // tap confirms.
    game.Seconds(0.7);
    game.Click(besideButtons);
    CHECK(taken == 0);
    game.Seconds(1);
    game.Click(besideButtons);
    CHECK(taken == 1);
    game.chest.reset();

    RewardBoxRender box(game.Pattern("RewardBox"));
    // Two entries of the same kind are not merged: the label starts at 3 + 2 = 5, and each needs a
    // tap of its own.
    box.Open(1, {{"attack", 3}, {"attack", 2}}, [&] {});
    const auto partsLeft = [&] { return game.TextAt(box.Root(), "Ok/Box/Left/Label"); };
    game.Seconds(0.2);
    game.Click(besideButtons);
    CHECK(partsLeft() == "5");
    game.Seconds(1);
    game.Click(besideButtons);
    game.Seconds(0.5);
    game.Click(besideButtons);
    // The first tap that counted took 3 of 5. The one half a second after it came too soon and
    // took nothing; the next, 0.9 seconds after it, takes the last 2.
    CHECK(partsLeft() == "2");
    game.Seconds(0.4);
    game.Click(besideButtons);
    CHECK(partsLeft() == "0");
}

TEST_CASE("the box gives one kind at a press, and finishes at the press after the last") {
    StagedGame game;
    RewardBoxRender box(game.Pattern("RewardBox"));
    int finished = 0;
    box.Open(1, {{"attack", 3}, {"mystery", 2}, {"mystery", 1}}, [&] { ++finished; });
    const auto shown = [&] {
        return fmt::format("{} {} {}", game.TextAt(box.Root(), "Ok/Box/Left/Label"),
                           game.TextAt(box.Root(), "Card/Name"),
                           game.TextAt(box.Root(), "Card/Frame/Count/Label"));
    };
    // Only the number left is compared, 3 + 2 + 1, since no card has been drawn yet.
    CHECK(shown().starts_with("6 "));
    game.Press("Open");
    game.Seconds(0.6);
    CHECK(shown() == "3 Sharp sword +3");
    game.Press("Open");
    // The number left falls at the press, from 3 to 1, while the card still shows the kind before.
    CHECK(shown() == "1 Sharp sword +3");
    game.Press("Open");
    game.Seconds(0.3);
    // Pressing on before the second card came leads straight to the last one, whose count is 1.
    CHECK(shown() == "0 mystery +1");
    // A kind without a name is shown by its key, and is complained of once although two entries
    // have it.
    CHECK(TakeErrors("mystery") == 1);
    CHECK(!box.Root()->Find("Ok/Box/Left")->ActiveSelf());

    CHECK(finished == 0);
    game.Press("Continue");
    game.Press("Continue");
    // The second press on "Continue" must not finish the box again.
    CHECK(finished == 1);
    box.Destroy();
    CHECK(game.screensLogged == "newpart_opened newpart_show newpart_show newpart_show newpart_closed ");
}
