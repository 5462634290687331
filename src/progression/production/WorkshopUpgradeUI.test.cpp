/*
 * Drives workshops and their screens on a CardsBench and compares what the labels read. Cards are
 * handed to the user, slots are changed directly or through presses, and time is run forward where
 * a countdown, a store or a flight needs it. Cards added while a screen is open need a RefreshAll
 * before tool or worker rows show them, whereas working values and the booster follow by
 * themselves.
 */
#include "testing/CardsBench.h"

namespace {

// Gives the three gains in one string, such as "0.04 +1 +1" for seconds, workers and capacity.
std::string Preview(const WorkshopUpgradeUI& screen) {
    if (!screen.infoUpgradeGear->ActiveSelf())
        return "hidden";
    return screen.txtSpeedProdTopUp->Text() + " " + screen.txtMaxWorkerTopUp->Text() + " " +
           screen.txtCapacityTopUp->Text();
}

} // namespace

// The numbers fit a cut of 1 % of the base for each level: 10 s become 5 at level 50 and 0.1 at
// level 99. The field is held at 0.2 there, while the mill goes all the way down. The hero takes
// another 0.15 s off the field's 5 and adds one place.
TEST_CASE_FIXTURE(CardsBench,
                  "tool and hero shorten the cycle and make room, and only the mill has no floor") {
    const auto field = Workshop("Field"), mill = Workshop("Mill");
    field->Slots()->Tool.Level = 50;
    CHECK(field->EffectiveInterval(10) == doctest::Approx(5));
    CHECK(field->EffectiveCapacity(7) == 13);

    user->AddCard("heroGeneral", 1);
    field->PostHero(user->Heroes().Get("heroGeneral"));
    CHECK(field->EffectiveInterval(10) == doctest::Approx(4.85));
    CHECK(field->EffectiveCapacity(7) == 14);

    field->Slots()->Tool.Level = mill->Slots()->Tool.Level = 99;
    CHECK(field->EffectiveInterval(10) == doctest::Approx(0.2));
    CHECK(mill->EffectiveInterval(10) == doctest::Approx(0.1));
}

TEST_CASE_FIXTURE(CardsBench, "a tap opens a workshop's screen, and a press that strays does not") {
    const auto camp = Workshop("Camp");
    const Vec2 spot = Spot(camp->GetNode()).pixel;
    FingerDown(spot);
    // Goes 11 pixels off, past WorldTap's default limit of 10, and comes back. A press that has
    // strayed once stays no tap, wherever it ends.
    FingerTo(spot + Vec2(11, 0));
    FingerTo(spot);
    FingerUp();
    CHECK(!camp->ui);

    // 9 pixels are still within the limit.
    Drag(spot, spot + Vec2(9, 0));
    CHECK(camp->ui);
    // The box shows whether the screen's OnEnable and OnDisable have switched the blocker.
    CHECK(Find("Block3D")->Find("Box")->ActiveSelf());
    CloseWindow();
    CHECK(!camp->ui);
    CHECK(!Find("Block3D")->Find("Box")->ActiveSelf());
}

TEST_CASE_FIXTURE(CardsBench, "the tool shows what its next level brings, and brings it") {
    // One card short of the 4 that level 2 costs, so the button is locked and the preview hidden.
    user->AddCard("sawCard", 3);
    const auto screen = Open("Camp");
    CHECK(TextOf(screen->gearMask->GetNode()) == "3/4");
    CHECK(Preview(*screen) == "hidden");
    CHECK(!CanPress("Upgrade"));
    CHECK(screen->workerViews[2]->lockObj->ActiveSelf());

    // Makes 9 cards, which pay for level 2 and leave enough for the level after it. That is why
    // the preview stays up after the press.
    user->AddCard("sawCard", 6);
    screen->RefreshAll();
    CHECK(Preview(*screen) == "0.04 +1 +1");
    Press("Upgrade");
    CHECK(screen->txtGearLvl->Text() == "2");
    CHECK(screen->txtInterval->Text() == "3.92s");
    CHECK(screen->txtMaxWorker->Text() == "3");
    CHECK(screen->txtCapacity->Text() == "8");
    // Level 3 adds no worker, so the middle gain is a dash.
    CHECK(Preview(*screen) == "0.04 - +1");
    // The third row opened because level 2 raised the limit from 2 workers to 3.
    CHECK(!screen->workerViews[2]->lockObj->ActiveSelf());
}

TEST_CASE_FIXTURE(CardsBench, "only open worker places rise, and a row without a slot is locked") {
    user->AddCard("worker", 6);
    const auto field = Workshop("Field");
    // Two places are open, so -1 and 2 lie just outside on either side.
    CHECK(!field->LevelUpWorker(-1));
    CHECK(!field->LevelUpWorker(2));

    const auto screen = Open("Field");
    const auto& views = screen->workerViews;
    // Both rows can rise, and the hint goes to the last of them.
    CHECK(screen->infoUpgradeWorker->Parent() == &views[1]->GetNode());
    Press("RaiseWorker#2");
    CHECK(views[1]->txtLevel->Text() == "2");
    // The rows share one stack: level 2 took 3 of the 6 cards, and the next level asks for 4. The
    // first row can still pay, so the hint moves there.
    CHECK(TextOf(views[1]->mask->GetNode()) == "3/4");
    CHECK(screen->infoUpgradeWorker->Parent() == &views[0]->GetNode());

    // Leaves the second row without a slot behind it, which must read as locked and not reach past
    // the list.
    field->Slots()->Workers.resize(1);
    screen->RefreshAll();
    CHECK(views[1]->lockObj->ActiveSelf());
    CHECK(views[1]->txtLevel->Text() == "0");
    CHECK(!field->LevelUpWorker(1));
}

TEST_CASE_FIXTURE(CardsBench,
                  "a booster counts down on the screen, and the field spends the long one first") {
    user->AddCard("tileBooster30", 2);
    user->AddCard("tileBooster60", 2);
    CHECK(Workshop("Field")->AvailableBooster() == "tileBooster60");

    const auto screen = Open("Mill");
    Press("Start");
    // With both kinds in hand the mill spends the short one, unlike the field above.
    CHECK(user->GetCardCount("tileBooster30") == 1);
    CHECK(screen->txtBoosterTimer->Text() == "30s");
    // A ninth of the 2.97 that returns once the booster has ended.
    CHECK(screen->txtInterval->Text() == "0.33");
    CHECK(!CanPress("Start"));

    step = 0.1;
    Seconds(10);
    CHECK(screen->txtBoosterTimer->Text() == "20s");
    // Makes 30.2 s in all, just past the end, so the last redraw has to have happened.
    Seconds(20.2);
    CHECK(screen->txtBoosterTimer->Text() == "-");
    CHECK(screen->txtInterval->Text() == "2.97");
}

TEST_CASE_FIXTURE(CardsBench, "a booster is sold only where there is something to speed up") {
    const auto mill = Workshop("Mill");
    const auto screen = Open("Mill");
    // Presses the locked button and reads the reason it gives, or nothing if no reason comes up.
    const auto refusal = [&] {
        Click(screen->btnApplyBooster->GetNode());
        return screen->whyNoBooster->IsLive() ? screen->whyNoBooster->Text() : "";
    };
    CHECK(refusal() == "Cards missing: 1");
    user->AddCard("tileBooster30", 1);
    // With the field switched off the mill uses up its grain within the minute.
    Workshop("Field")->GetNode().SetActive(false);
    step = 0.1;
    REQUIRE(Until([&] { return mill->Workshop()->Supplies() == 0; }, 60));
    // The card is there now, so the reason moves on from the missing card to the grain.
    CHECK(refusal() == "No grain!");
    CHECK(user->GetCardCount("tileBooster30") == 1);
}

TEST_CASE_FIXTURE(CardsBench,
                  "a booster is sold to a field that is full for a moment, not to one that nobody empties") {
    user->AddCard("tileBooster30", 1);
    const auto field = Workshop("Field");
    const auto isFull = [&] { return field->Workshop()->Goods() == field->Workshop()->Capacity(); };
    step = 0.1;
    REQUIRE(Until(isFull, 200));
    Open("Field");
    CHECK(CanPress("Start"));

    // With nobody left to fetch, the store fills and stays full. The ten seconds let that last,
    // since a store that is full for a moment does not lock the button.
    field->Slots()->Workers.clear();
    REQUIRE(Until(isFull, 60));
    Seconds(10);
    CHECK_FALSE(CanPress("Start"));
}

TEST_CASE_FIXTURE(CardsBench, "goods fly to their worker or fade, and nothing stays behind") {
    // The workshop itself stands still, so only the calls below move anything on its screen.
    Workshop("Camp")->GetNode().SetActive(false);
    const auto screen = WorkshopUpgradeUI::CreateUI(*Workshop("Camp"));
    Seconds(0.5);
    const auto flights = screen->flights;
    // Counted before the first flight, because what already hangs there must not be taken for a
    // leftover.
    const int atRest = flights->ChildCount();

    screen->TakeForDelivery(4, 2, 2);
    // The number is made before the icon, which gives the order of the two children.
    const auto popup = flights->Child(atRest), icon = flights->Child(atRest + 1);
    CHECK(screen->txtGoodsCounter->Text() == "4");
    CHECK(TextOf(popup) == "-2");
    // Just short of the 0.9 s of a delivery: the icon is almost at its worker and not yet
    // destroyed.
    Seconds(0.88);
    CHECK(popup->Position().y < screen->txtGoodsCounter->GetNode().Position().y - 100);
    CHECK(glm::distance(icon->Position(), screen->workerViews[1]->IconRect().Position()) < 10);

    // No row has this id, so the icon has no target and fades at the counter.
    screen->TakeForDelivery(3, 1, 77);
    screen->MaxCapacity();
    screen->StartProduction(1);
    // Replaces the run of 1 s. After 2 s of 8 the bar stands at 0.25, where the first run would
    // have filled it.
    screen->StartProduction(8);
    Seconds(2);
    CHECK(flights->ChildCount() == atRest);
    CHECK(screen->productionProgressBar->Amount() == doctest::Approx(0.25).epsilon(0.03));
}

TEST_CASE_FIXTURE(CardsBench, "screens do not pile up, whether they are closed or replaced") {
    const auto mill = Workshop("Mill");
    const auto openAndClose = [&](int times) {
        for (int i = 0; i < times; ++i) {
            const auto screen = WorkshopUpgradeUI::CreateUI(*mill);
            // Even rounds close the window and odd ones leave it for the next CreateUI to replace.
            // The last round closes in any case, so that no screen remains to be counted.
            if (i % 2 == 0 || i == times - 1)
                screen->GetNode().Find("Close")->Get<Button>()->onClick.Raise();
            Frames();
        }
        Seconds(1);
        return The<Scene>().Top().Descendants(Among::All).size();
    };
    const size_t once = openAndClose(1);
    CHECK(openAndClose(200) == once);
    CHECK(!mill->ui);
}
