/*
 * Plays the houses in a running village: price and effect of a level, the way from tap to settler,
 * resumed clocks, and the energy for time played or spent away. Saved states are written as JSON
 * with only the members that matter, and game time is then moved on to just before or after the
 * expected moment. The expected seconds follow from the interval of 37 at level 1.
 */
#include "engine/render/Camera.h"
#include "engine/render/drawables/MeshRenderer.h"
#include "progression/cards/GachaButton.h"
#include "settlement/buildings/houses/HouseRenderer.h"
#include "testing/Near.h"
#include "testing/VillageGame.h"

namespace {

std::string FirstHouse(const std::string& members) {
    // Fills in the first house alone: `"currentLevel":2` becomes
    // `{"houses":[{"currentLevel":2}]}`.
    return R"({"houses":[{)" + members + "}]}";
}

} // namespace

TEST_CASE_FIXTURE(VillageGame, "each level makes a house quicker, for forty gold a level") {
    Open();
    House& house = *manager->houses[0];
    CHECK(house.GetSpawnInterval(1) == 37);
    CHECK(house.GetSpawnInterval(20) == 18);
    house.state->currentLevel = 2;
    me->MoneyPoint = 79;
    // The upgrade marker is set in `Update`, so a change of gold shows only after a frame.
    Frames();
    CHECK_FALSE(house.UpgradeHouse());
    CHECK_FALSE(At("House1/Side/Upgrade")->ActiveSelf());
    me->MoneyPoint = 80;
    Frames();
    CHECK(At("House1/Side/Upgrade")->ActiveSelf());
    house.Render().OnUpgradeButtonPressed();
    CHECK(house.state->currentLevel == 3);
    CHECK(me->MoneyPoint == 0);

    // Level 20 is the highest, so even 9999 gold buys nothing.
    house.state->currentLevel = 20;
    me->MoneyPoint = 9999;
    CHECK_FALSE(house.UpgradeHouse());
}

TEST_CASE_FIXTURE(VillageGame,
                  "a tap on any house calls a settler, who steps out of its door when the clock ends") {
    OpenSaved("{}");
    Seconds(5);
    for (const auto& house : manager->houses) {
        // A click through the camera, so each house must really be hit where it stands on the
        // screen.
        Click(Vec2(Camera::Main()->WorldToScreenPoint(house->GetNode().Position() + Math::up * 0.5f)));
        CHECK(house->IsProduction());
    }
    CHECK(Posted(TutorialActions::AddSettlements) == 5);
    Seconds(18);
    // 18 of 37 seconds have passed, which leaves 19. The ring's cutoff is then 0.88 - 0.21 * 18 /
    // 37, about 0.778.
    CHECK(TextAt("House5/Clock/Dial/Label") == "19s");
    CHECK(At("House5/Clock/Dial/Ring")->Get<MeshRenderer>()->material.cutoff ==
          doctest::Approx(0.777).epsilon(0.005));

    REQUIRE(Until([&] { return State().currentPopulation > 0; }, 20));
    CHECK(People().Citizens()[0]->GetNode().Position() == Near(At("House1/Model/Door")->Position(), 0.2f));
    CHECK(manager->houses[0]->state->productionStartTime == 0);
}

TEST_CASE_FIXTURE(VillageGame, "a house goes on where it was, and after a long time needs one more second") {
    // 30 of 37 seconds gone leave 7; 9000 are cut to 36 and leave 1; a start in the future counts
    // as none passed and leaves all 37.
    int startedAgo = 30, secondsLeft = 7;
    SUBCASE("resumed") {}
    SUBCASE("overdue") {
        std::tie(startedAgo, secondsLeft) = std::pair(9000, 1);
    }
    SUBCASE("the clock was set back") {
        std::tie(startedAgo, secondsLeft) = std::pair(-9000, 37);
    }
    OpenSaved(FirstHouse(fmt::format(R"("productionStartTime":{})", UnixNow() - startedAgo)));
    // Looks 0.3 seconds before the expected moment and 0.2 after it, so a settler who comes too
    // early fails as well.
    Seconds(secondsLeft - 0.3);
    CHECK(State().currentPopulation == 0);
    Seconds(0.5);
    CHECK(State().currentPopulation == 1);
}

TEST_CASE_FIXTURE(VillageGame, "a house of a full village only says so") {
    me->MoneyPoint = 9999;
    OpenSaved(R"({"currentPopulation":30})");
    CHECK_FALSE(At("House1/Side/Upgrade")->ActiveSelf());
    manager->houses[0]->Render().OnHouseClicked();
    CHECK_FALSE(manager->houses[0]->IsProduction());
    CHECK_FALSE(At("House1/Marker")->ActiveSelf());
    CHECK(At("House1/Notices")->GetInChildren<Wording>()->Text() == "The village is full");
}

TEST_CASE_FIXTURE(VillageGame,
                  "the houses yield energy as time passes, or once for an absence, up to the maximum") {
    Cards().SetEnergy(0);
    The<Files>().Write(saveFile,
                       FirstHouse(fmt::format(R"("lastTimeEnergyProducation":{})", UnixNow() - 45)));
    // Time passes with no village open, so the saved time is 95 seconds old at loading. At 20
    // seconds a point that makes 4.
    Seconds(50);
    CHECK(Cards().Energy() == 0);
    Open();
    CHECK(Cards().Energy() == 4);
    // Shorter than the time for one point, so it pays nothing.
    ComeBack(10);
    CHECK(Cards().Energy() == 4);
    // A point takes between 20 and 40 seconds: none comes within 19, and after 40 each of the five
    // houses has given one, 4 + 5 = 9.
    Seconds(19);
    CHECK(Cards().Energy() == 4);
    Seconds(21);
    CHECK(Cards().Energy() == 9);
    ComeBack(1e9);
    CHECK(Cards().Energy() == 200);
}

TEST_CASE_FIXTURE(VillageGame,
                  "a look away brings the energy of that time, and none that had no room before") {
    OpenSaved(FirstHouse(fmt::format(R"("lastTimeEnergyProducation":{})", UnixNow())));
    Cards().SetEnergy(200);
    Seconds(200);
    Cards().SetEnergy(0);
    // The last point is 250 seconds old by now, which would be worth 12. Only the 50 seconds away
    // count, and they make 2.
    LookAway(50);
    CHECK(Cards().Energy() == 2);
}

TEST_CASE_FIXTURE(VillageGame, "a point of energy hovers over its house, and then flies to the roll button") {
    // Room for a single point, so only one icon takes off.
    Cards().SetEnergy(199);
    Open();
    REQUIRE(Until([&] { return Cards().Energy() == 200; }, 40));
    const auto icon = manager->uiCanvas->FindBelow("EnergyIcon(Clone)");
    Seconds(0.5);
    // Which house is first depends on chance, so the icon may hover over any of them.
    CHECK(std::ranges::any_of(manager->houses, [&](const auto& house) {
        const Vec2 roof = Camera::Main()->WorldToScreenPoint(house->GetNode().Position() + Math::up);
        return Vec2(icon->Position()) == Near({roof, 0}, 1);
    }));
    REQUIRE(Until([&] { return !icon->ActiveSelf(); }, 2));
    CHECK(icon->Position() == Near(GachaButton::Instance()->GetDestPosForEnergy(), 5));
}
