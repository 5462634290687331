/*
 * Plays the three workshops through a whole village: saved goods, production, hiring, upgrades,
 * heroes, boosters, taps and markers. The tests act as a player would, by taps, drags and cards,
 * let game time pass, and then read signs, piles and workers. Expected times rest on the village's
 * own cycles, which at the first tool level last 3.96 seconds for field and camp and 2.97 for the
 * mill. Waits are therefore chosen to hold a known number of cycles or one look of a polling
 * marker.
 */
#include "engine/navigation/NavAgent.h"
#include "engine/ui/WorldSign.h"
#include "progression/production/WorkshopUpgrade.h"
#include "progression/production/WorkshopUpgradeUI.h"
#include "settlement/buildings/RecruitLine.h"
#include "settlement/buildings/YellowMarkerManager.h"
#include "settlement/buildings/workshops/RecruitCollider.h"
#include "settlement/buildings/workshops/ResourcePickup.h"
#include "testing/VillageGame.h"

namespace {

// Joins the piles' amounts in their order without a separator, so "322" means piles of 3, 2 and 2.
// This stays readable only while each amount has one digit.
std::string Lying(ResourceType good) {
    std::string amounts;
    for (const auto& pickup : ResourcePickup::Lying(good))
        amounts += std::to_string(pickup->amount);
    return amounts;
}

} // namespace

TEST_CASE_FIXTURE(VillageGame, "field and camp lay out what was saved, and fill up to their capacity") {
    manager->fieldGrain->productionAmount = 3;
    manager->cutblock->productionAmount = 2;
    OpenSaved(R"({"field":{"currentGrain":5},"cutblock":{"currentWood":1}})");
    // Saved goods are laid out in piles of `productionAmount`, with the rest last: 5 grain become
    // 3 and 2.
    CHECK(Lying(ResourceType::Grain) == "32");
    Seconds(5.1);
    // One cycle of 3.96 seconds has passed. It would bring 3 grain, but with 5 of 7 places taken
    // there is room for only 2.
    CHECK(Lying(ResourceType::Grain) == "322");
    CHECK(Lying(ResourceType::Wood) == "12");
    Seconds(20);
    CHECK(manager->fieldGrain->Goods() == 7);
    // The saved single log and three cycles of 2 make 7, which is the camp's capacity, so nothing
    // more is added however long the wait.
    CHECK(Lying(ResourceType::Wood) == "1222");

    auto& worker = People().GetCitizenFromPool()->Worker();
    // A pile gives no more than it holds: asked for 5, the first gives its 3 and is gone, so the
    // next call meets a pile of 2.
    CHECK(ResourcePickup::Lying(ResourceType::Grain)[0]->TakeResource(5, worker) == 3);
    CHECK(ResourcePickup::Lying(ResourceType::Grain)[0]->TakeResource(1, worker) == 1);
    CHECK(Lying(ResourceType::Grain) == "12");
    // Taking from the piles also lowers the field's own count: 7 less 3 and 1 leaves 3.
    CHECK(manager->fieldGrain->Goods() == 3);
}

TEST_CASE_FIXTURE(VillageGame, "the mill bakes from a delivery on, while it has grain and room") {
    OpenSaved(R"({"mill":{"currentGrain":8,"currentBread":7}})");
    Mill& mill = *manager->mill;
    Seconds(4);
    // Four seconds are longer than a cycle, yet nothing is baked: saved grain alone does not start
    // the mill.
    CHECK(mill.Goods() == 7);
    mill.AddGrain(5);
    Seconds(15);
    // The delivery makes 13 grain. Three loaves fill the room from 7 to 10 and use 2 grain each,
    // which leaves 7.
    CHECK(mill.Goods() == 10);
    CHECK(mill.Supplies() == 7);
    CHECK(mill.TakeBread(12, 0) == 10);
    // Room alone does not start the mill again either, although 7 grain are left.
    Seconds(4);
    CHECK(mill.Goods() == 0);

    mill.grainToBreadRatio = 3;
    // An empty delivery is enough to start it. At 3 grain a loaf, 7 grain give 2 loaves, and the 1
    // left over is too little for a third.
    mill.AddGrain(0);
    Seconds(15);
    CHECK(mill.Goods() == 2);
    CHECK(mill.Supplies() == 1);
    CHECK(TextAt("Mill/Tray/Count/Face/Board/Label") == "2");
}

TEST_CASE_FIXTURE(VillageGame,
                  "a sign hires the nearest free citizen up to the tool's limit, and not at a drag") {
    OpenSaved("{}");
    // Nobody is free yet, so the tap must hire no one.
    Hire("Mill");
    CHECK(Working("Mill") == 0);

    const Vec3 bakery = At("Mill/Hire")->Position();
    // The nearest citizen is neither the first nor the last in the list, so taking either end of
    // it would fail the check of `Citizens()[1]` below.
    for (const float distance : {4.f, 1.5f, 3.f})
        People().GetCitizenFromPool(Vec3(0, 0, bakery.z - distance));
    const Vec2 sign = Spot(At("Mill/Hire/Over/Sign/Face/Board")).pixel;
    // A move of 11 pixels already counts as a drag and not as a tap.
    Drag(sign, sign + Vec2(11, 0));
    CHECK(Working("Mill") == 0);

    Hire("Mill");
    CHECK(People().Citizens()[1]->currentWaypointLayer == "Mill");
    CHECK(page->GetInChildren<RecruitLine>());
    // The first of these two fills the second and last place, and the other must change nothing,
    // neither the workers nor the posted actions.
    Hire("Mill");
    Hire("Mill");
    CHECK(Working("Mill") == 2);
    CHECK(Posted(TutorialActions::AddWorkerMill) == 2);
    CHECK(TextAt("Mill/Hire/Over/Sign/Face/Board/Label") == "MAX");

    Cards().AddCard("gearCard", 4);
    // Just over the marker's `checkInterval` of 1 second, so that it has looked at the new cards.
    Seconds(1.1);
    CHECK(At("Mill/Upgrade")->ActiveSelf());
    REQUIRE(manager->mill->upgrade->LevelUpGear());
    Seconds(8);
    // The new tool level raises the limit from 2 to 3, so the sign counts again instead of saying
    // "MAX".
    CHECK(TextAt("Mill/Hire/Over/Sign/Face/Board/Label") == "2/3");
    CHECK_FALSE(At("Mill/Upgrade")->ActiveSelf());
    CHECK_FALSE(page->GetInChildren<RecruitLine>());
}

TEST_CASE("each workshop has its own workers, tool card and numbers, and tells its own screen") {
    struct Row {
        std::string name, layer, toolCard;
        TutorialActions hired;
        float secondsAtLevel2;
        int capacityAtLevel2;
    };
    // Level 2 takes 2 percent off the base cycle, 4 seconds to 3.92 and 3 to 2.94, and adds one to
    // the capacity. The camp's node and its workers' layer have different names, hence the two
    // columns.
    for (const Row& row : {Row{"Field", "Field", "scytheCard", TutorialActions::AddWorkerField, 3.92f, 8},
                           Row{"Mill", "Mill", "gearCard", TutorialActions::AddWorkerMill, 2.94f, 11},
                           Row{"Camp", "CutBlock", "sawCard", TutorialActions::AddWorkerCublock, 3.92f, 8}}) {
        CAPTURE(row.name);
        // A new game for each row, so that cards, workers and goods of one workshop cannot reach
        // the next.
        VillageGame game;
        game.Open();
        const auto workshop = game.At(row.name)->Get<Workshop>();
        const auto plus = game.At(row.name + "/Hire/Over/Sign/Face/Board/Plus");
        game.Hire(row.name);
        game.Hire(row.name);
        CHECK(game.Working(row.layer) == 2);
        CHECK(game.Posted(row.hired) == 2);
        CHECK_FALSE(plus->ActiveSelf());

        game.Cards().AddCard(row.toolCard, 4);
        game.Seconds(1.1);
        // The card must light up the marker of its own workshop and leave the other two dark.
        for (const std::string other : {"Field", "Mill", "Camp"})
            CHECK(game.At(other + "/Upgrade")->ActiveSelf() == (other == row.name));

        const auto screen = WorkshopUpgradeUI::CreateUI(*workshop->upgrade);
        game.Press("Upgrade");
        // The upgrader writes the new numbers in its own update, so they cannot be read right
        // after the press.
        game.Frames(2);
        CHECK(workshop->CycleSeconds() == doctest::Approx(row.secondsAtLevel2));
        CHECK(workshop->Capacity() == row.capacityAtLevel2);
        CHECK(plus->ActiveSelf());

        // Only the mill needs this: without a delivery it would not bake, and its goods would
        // never rise.
        game.manager->mill->AddGrain(5);
        bool rose = false, fell = false;
        int goods = workshop->Goods();
        REQUIRE(game.Until(
            [&] {
                // `goods` takes the new count while `before` keeps the last one, so the counter on
                // the screen is checked at every change seen.
                const int before = std::exchange(goods, workshop->Goods());
                if (goods != before)
                    CHECK(screen->txtGoodsCounter->Text() == std::to_string(goods));
                rose |= goods > before;
                fell |= goods < before;
                // Done once goods have both been made and been carried off, in either order.
                return rose && fell;
            },
            40));
    }
}

TEST_CASE_FIXTURE(VillageGame, "a hero works only where he was sent last") {
    Open();
    Cards().AddCard("heroGeneral", 1);
    const auto general = Cards().Heroes().Get("heroGeneral");
    const auto seconds = [&] {
        // The cycle is worked out once a frame, so a posting shows only after one has passed.
        Frames();
        return fmt::format("{:.2f} {:.2f}", manager->mill->CycleSeconds(),
                           manager->fieldGrain->CycleSeconds());
    };
    REQUIRE(manager->mill->upgrade->PostHero(general));
    CHECK(seconds() == "2.67 3.96");
    REQUIRE(manager->fieldGrain->upgrade->PostHero(general));
    // The mill falls back to its plain 2.97 as the field drops from 3.96 to 3.84: posting him anew
    // took him away from the mill.
    CHECK(seconds() == "2.97 3.84");
    ComeBack(0);
    CHECK(seconds() == "2.97 3.84");
}

TEST_CASE_FIXTURE(VillageGame, "a booster cuts the cycle to a ninth, and its workers run with two loads") {
    Open();
    Hire("Camp");
    const auto worker = CitizenResourceWorker::WorkingOn("CutBlock").at(0);
    manager->cutblock->Slots()->Booster.Apply("other");
    REQUIRE(Until([&] { return worker->state == WorkerState::GoingStorage; }));
    // The booster's factor of 3 counts twice in the cycle, 3.96 / 9 = 0.44 seconds, but once in
    // the speed, 0.8 * 3 * 1.05 = 2.52.
    CHECK(manager->cutblock->CycleSeconds() == doctest::Approx(4 * 0.99 / 9));
    CHECK(worker->citizenController->Agent().speed == doctest::Approx(0.8 * 3 * 1.05));
    CHECK(worker->carryAmount == 2);
    CHECK(worker->woodModels[0]->ActiveSelf());

    Seconds(15);
    // The booster has run out by now, which leaves the 1.05 of the first place. Dismissal takes
    // that away too.
    CHECK(worker->citizenController->Agent().speed == doctest::Approx(0.8 * 1.05));
    worker->citizenController->Dismiss();
    CHECK(worker->citizenController->Agent().speed == doctest::Approx(0.8));
}

TEST_CASE_FIXTURE(VillageGame, "a worker is as quick as his own place is trained") {
    Open();
    Hire("Camp");
    Hire("Camp");
    Cards().AddCard("worker", 20);
    // Places count from 0, so this trains the second worker and must leave the first at 1.05.
    REQUIRE(manager->cutblock->upgrade->LevelUpWorker(1));
    Seconds(1);
    const auto workers = CitizenResourceWorker::WorkingOn("CutBlock");
    CHECK(workers.at(0)->citizenController->Agent().speed == doctest::Approx(0.8 * 1.05));
    CHECK(workers.at(1)->citizenController->Agent().speed == doctest::Approx(0.8 * 1.1));
}

TEST_CASE_FIXTURE(VillageGame, "a tap on a workshop opens its card screen") {
    Open();
    const auto tapped = [&](const char* path, const Workshop& workshop) {
        Click(At(path));
        // Noted before the screen is closed below, since it has to be read while the screen is up.
        const bool opened = workshop.upgrade->ui && workshop.upgrade->ui->IsLive();
        Seconds(5);
        Press("Close");
        Seconds(0.5);
        return opened;
    };
    CHECK(tapped("Field", *manager->fieldGrain));
    CHECK(tapped("Mill/Windmill", *manager->mill));
    CHECK(tapped("Camp/Model", *manager->cutblock));
}

TEST_CASE_FIXTURE(VillageGame,
                  "the marker points at an idle house, else a full mill, else the weaker workshop") {
    const auto marked = [&] {
        manager->Save();
        Seconds(1.1);
        std::string names;
        for (const std::string building : {"House1", "Mill/Hire/Over", "Field/Hire/Over", "Camp/Hire/Over"})
            if (At(building + "/Marker")->ActiveSelf())
                names += building.substr(0, building.find('/'));
        CHECK(manager->GetNode().Get<YellowMarkerManager>()->isMarkerShow == !names.empty());
        return names;
    };
    OpenSaved(R"({"currentPopulation":29,"mill":{"currentBread":6}})");
    CHECK(marked() == "");
    me->Stats.HexMapWinBattle = 3;
    CHECK(marked() == "House1");
    manager->AddSettler();
    // With one more settler the house no longer asks, and the mill's 6 loaves come next. At 5
    // loaves the mill does not ask either.
    CHECK(marked() == "Mill");
    manager->mill->TakeBread(1, 0);
    CHECK(marked() == "");
    Hire("Field");
    // While both stood empty neither was marked. One worker in the field makes the camp the weaker
    // of the two.
    CHECK(marked() == "Camp");
    Click(At("Camp/Hire/Over/Marker/Face/Board/Pin/Drop"));
    Hire("Camp");
    CHECK(marked() == "Field");
}

TEST_CASE_FIXTURE(VillageGame, "a drag that begins on a sign moves the village and hires nobody") {
    Open();
    Seconds(1);
    const Vec2 sign = Spot(At("Field/Hire/Over/Sign/Face/Board")).pixel;
    Drag(sign, sign - Vec2(0, 200));
    Seconds(1);
    // The sign has to follow the drag of 200 pixels by more than half, which shows that the
    // village moved under the finger.
    CHECK(Spot(At("Field/Hire/Over/Sign/Face/Board")).pixel.y < sign.y - 100);
    CHECK(Working("Field") == 0);
    // The castle's signs have gone under the top bar.
    CHECK_FALSE(At("Castle/Army/Face")->Get<WorldSign>()->IsInSight());
}

TEST_CASE_FIXTURE(VillageGame, "a workshop asks for workers only while it has a place for one") {
    me->Stats.HexMapWinBattle = 3;
    Open();
    const auto tip = At("Field/Hire/Over/Vacancy/Tip");
    // One of the two places is still free after this, so the tip stays until the second hire.
    Hire("Field");
    CHECK(tip->ActiveInHierarchy());
    Hire("Field");
    CHECK_FALSE(tip->ActiveInHierarchy());
}
