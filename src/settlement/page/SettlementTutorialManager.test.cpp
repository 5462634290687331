/*
 * Plays the village's lessons and compares the tips, the saved progress and the reported events
 * with fixed texts. School wraps the bench: Play lets a scripted player follow the tips,
 * ReadPagesUntil and SkipAll press through them, and Progress answers the save's stage and step. A
 * case first sets gold, bread, workers or the stage, then reopens the page or leaves and returns,
 * because a stage begins when the page is shown. Doctest runs a case anew for each of its SUBCASE
 * blocks, so the lines around them are shared setup and shared checks.
 */
#include "settlement/page/SettlementTutorialManager.h"

#include "app/analytics/GameEventsService.h"
#include "app/user/User.h"
#include "debug/settlement/VillagePlayer.h"
#include "engine/core/Strings.h"
#include "engine/data/DataCheck.h"
#include "engine/data/DataFolder.h"
#include "engine/input/Picking.h"
#include "engine/input/ScriptedFinger.h"
#include "platform/device/AnalyticsLog.h"
#include "player/GameData.h"
#include "progression/cards/CardInfoPopupUI.h"
#include "progression/production/WorkshopUpgrade.h"
#include "progression/production/WorkshopUpgradeUI.h"
#include "progression/production/WorldTap.h"
#include "screens/tips/Dialogue.h"
#include "screens/tips/Tip.h"
#include "settlement/base/CameraBaseSwipe.h"
#include "settlement/base/TipPointer.h"
#include "settlement/buildings/castle/Castle.h"
#include "settlement/buildings/houses/House.h"
#include "settlement/buildings/houses/HouseRenderer.h"
#include "settlement/buildings/storages/Storage.h"
#include "settlement/buildings/workshops/Field.h"
#include "settlement/buildings/workshops/Mill.h"
#include "settlement/people/CitizenController.h"
#include "settlement/people/CitizenResourceWorker.h"
#include "settlement/people/UnitSpawner.h"
#include "settlement/walls/SlotWallRender.h"
#include "shop/offers/OfferLaunchers.h"
#include "testing/BaseBench.h"

#include <doctest/doctest.h>

namespace {

struct School : BaseBench {
    using BaseBench::BaseBench;

    /// Lets the scripted player follow the running stage, and answers the tips that came, in their order.
    std::string Play() {
        const auto player = Make<VillagePlayer>(bench->Page());
        const auto playing = StartTask(player->FollowTips());
        std::string seen;
        REQUIRE(Until(
            [&] {
                // Tips may hold several tags at once, parted by spaces. The space after the tag
                // keeps stage1.step1 from being found in stage1.step15.
                for (const auto& tag : Strings::Split(Tips(), ' '))
                    if (!tag.empty() && !Strings::Contains(seen, tag + " "))
                        seen += tag + " ";
                return playing->Finished();
            },
            120));
        return seen;
    }
    void ReadPagesUntil(const std::string& tip) {
        // Gives up after 20 rounds of 0.7 seconds, about 14 seconds, and then fails below. A tip
        // without a Next button is simply waited out, and a tip that is already there costs no
        // time.
        for (int i = 0; i < 20 && Tips() != tip; ++i) {
            if (CanPress("Next"))
                Press("Next");
            Seconds(0.7);
        }
        REQUIRE(Tips() == tip);
    }
    /// Skips each tip, and answers them and the progress after them.
    std::string SkipAll() {
        std::string seen;
        // Four seconds without a tip count as the end, so a stage that waits for bread or gold
        // also returns. The answer ends with the progress, as in "stage2.step4 3.0".
        while (Until([&] { return !Tips().empty(); }, 4)) {
            seen += Tips() + " ";
            Press("Skip");
        }
        return seen + Progress();
    }
    void SendTo(const std::string& workshop) {
        Click(Village().GetNode().Find(workshop + "/Hire/Over/Sign/Face/Board"));
    }
    /// Until the tip at the running build of the first wall.
    void BuildFirstWall() {
        ReadPagesUntil("stage1.step3");
        Seconds(1);
        // Places count from 1 but Slots from 0: the build started here is found at Slots()[1].
        TapPlace(2);
        Press("Build");
        REQUIRE(Until([&] { return Tips() == "Boost"; }));
    }
    std::string Progress() const {
        return fmt::format("{}.{}", State().stageTutorialComplete, State().stepTutorialComplete);
    }
};

} // namespace

TEST_CASE("tapping where the hands point leads through all three stages") {
    School game(1);
    game.Me().ArmySettlementHex = 1;
    game.Village().SetWarriors();
    CHECK(game.Play() == "stage1.step1 stage1.step3 Build Boost CompleteBuild stage1.step4 stage1.step15 ");
    CHECK(game.Walls().CountWall() == 1);
    CHECK(game.Me().ArmySettlementHex == 2);

    // GoThroughStage ends with its own stage, so the next one needs another showing of the page.
    game.bench->Reopen();
    CHECK(game.Play() == "stage2.step1 stage2.step2 stage2.step3 stage2.step4 ");
    CHECK(game.State().field->recruitedWorkers.size() == 1);
    CHECK(game.State().mill->recruitedWorkers.size() == 1);
    CHECK(game.State().cutblock->recruitedWorkers.size() == 1);
    CHECK(game.State().houses[2]->productionStartTime > 0);

    game.bench->Reopen();
    CHECK(game.Play() == "stage3.step2 stage3.step3 stage3.step4 stage3.step5 ");
    CHECK(game.State().breadStorage->currentLevel == 2);
    // The last lesson moves the progress to a stage that has no lessons, for which StartStage does
    // nothing.
    CHECK(game.Progress() == "4.0");
    CHECK(game.CanPress("Roll"));
}

TEST_CASE("the data check names a lesson without a tip, and a tip without a lesson") {
    const std::string page = "templates/screens/BazaUpgrade.json";
    // A row holds a piece of the page as it stands, what replaces it, and the name that the
    // complaint must contain. Exactly one fault is required, so a break that sets off further
    // complaints fails as well.
    for (const auto& [sound, broken, complaint] :
         {std::tuple(R"("tag": "tutrialSattlement.stage3.step4")", R"("tag": "Tip.Build")", "stage3.step4"),
          {R"("Tip": { "tag": "Tip.Build")", R"("Dialogue": { "tag": "Tip.Build")", "Tip.Build"}}) {
        HeadlessGame game;
        game.Data(page, Strings::Replace(The<DataFolder>().ReadText(page), sound, broken));
        const auto faults = CheckData();
        REQUIRE(faults.size() == 1);
        CHECK(Strings::Contains(faults[0], complaint));
    }
}

TEST_CASE("the tip that asks for a wall place lets no other tap through") {
    School game(1);
    game.ReadPagesUntil("stage1.step3");
    game.Seconds(1);
    int open = 0;
    // Probes a grid of 27 by 48 points, 40 apart. Points that hit no object of the world are
    // passed over.
    for (int x = 20; x < 1080; x += 40)
        for (int y = 20; y < 1920; y += 40)
            if (const auto hit = Picking::At({x, y}); hit.inWorld) {
                ++open;
                CHECK((hit.node->name.starts_with("WallSlot") || hit.node->name == "Ground"));
            }
    // Without this the case would also pass if the tip blocked the whole screen, as the check in
    // the loop would not run once.
    CHECK(open > 0);
}

TEST_CASE("the tip at the first build tells how long it still takes") {
    School game(1);
    game.BuildFirstWall();
    SUBCASE("alone") {}
    SUBCASE("while another is being built") {
        // The second build runs on place 3, and the tap on place 2 then brings back the panel of
        // the first, whose time the tip has to tell.
        game.Walls().RunUpgrade({3, "wall1", 20});
        game.TapPlace(2);
    }
    // Ten looks at 0.3 seconds apart follow the countdown for about three seconds, so a text that
    // was filled in only once would fall behind. The spaces around the time make sure that it is
    // matched as a whole and not as the tail of a longer one.
    for (int look = 0; look < 10; ++look, game.Seconds(0.3)) {
        REQUIRE(game.Tips() == "Boost");
        const auto& build = game.Walls().Slots()[1]->Upgradestate;
        CHECK(Strings::Contains(StoreTips::Find("Tip.Boost")->text->Text()->Text(),
                                " " + BuildCountdown::TimeText(build->timeLeft) + " "));
    }
}

TEST_CASE("a window that the player opens against the advice lies over the tip") {
    School game(2);
    // Without gold the first wall cannot be asked for, so the stage goes on to stage1.step15.
    game.Me().MoneyPoint = 0;
    game.ReadPagesUntil("stage1.step15");
    game.Seconds(1.5);
    REQUIRE(game.CanPress("Skip"));
    game.Click(game.Village().GetNode().Find("Mill"));
    game.Seconds(1);
    // The tip is still there, but the window covers its button. Once the window is closed, the
    // same button must take the press.
    CHECK_FALSE(game.CanPress("Skip"));
    game.Press("Close");
    game.Press("Skip");
}

TEST_CASE("no window of the village locks the player out of the tip that asks for a wall place") {
    using Opener = void (*)(School&);
    // Raises the event on the object itself and not through a touch, so the window opens even
    // while a tip holds back taps.
    static constexpr auto tap = [](const Component& thing) {
        thing.GetNode().Get<WorldTap>()->onTap.Raise();
    };
    const std::map<std::string, Opener> windows{
        {"mill", [](School& game) { WorkshopUpgradeUI::CreateUI(*game.Village().mill->upgrade); }},
        {"store", [](School& game) { tap(*game.Village().breadStorage); }},
        {"card", [](School&) { CardInfoPopupUI::Create("worker", "CanvasBaza"); }},
        {"army", [](School&) {
             The<Scene>().Get<OffersArmyLauncher>(Among::All)->GetNode().Get<Button>()->onClick.Raise();
         }}};
    // Four windows, opened before and after the tip, make eight runs. Each has a School of its
    // own, so no window or progress carries over.
    for (const auto& window : windows)
        for (const bool beforeTheTip : {true, false}) {
            CAPTURE(window.first);
            CAPTURE(beforeTheTip);
            School game(1);
            REQUIRE(game.Until([&] { return game.Tips() == "stage1.step1"; }));
            game.Press("Skip");
            // Half a second after the skip the next tip has not come yet; after two seconds it
            // has. The window must hold it back in the first case and hide it in the second.
            game.Seconds(beforeTheTip ? 0.5 : 2);
            window.second(game);
            game.Seconds(3);
            CHECK(game.Tips() == "");

            game.Press("Close");
            game.Seconds(2);
            REQUIRE(game.Tips() == "stage1.step3");
            game.TapPlace(2);
            CHECK(game.Tips() == "Build");
        }
}

TEST_CASE("nobody is held at his first wall") {
    School game(1);
    SUBCASE("with too little gold he is not asked for it") {
        // 399 and 400 are the two sides of what the first wall needs. When the gold suffices,
        // step3 comes although the stage has already moved past it, as a reminder.
        game.Me().MoneyPoint = 399;
        game.ReadPagesUntil("stage1.step15");
        game.Press("Skip");
        game.Me().MoneyPoint = 400;
        game.ReadPagesUntil("stage1.step3");
    }
    SUBCASE("nor with too little wood") {
        game.State().woodStorage->currentWood = 49;
        game.ReadPagesUntil("stage1.step15");
    }
    SUBCASE("he may close the tip") {
        game.ReadPagesUntil("stage1.step3");
        game.Press("Skip");
        game.ReadPagesUntil("stage1.step15");
    }
    SUBCASE("or the panel") {
        game.ReadPagesUntil("stage1.step3");
        game.Seconds(1);
        game.TapPlace(2);
        REQUIRE(game.Until([&] { return game.Tips() == "Build"; }));
        // Closing the panel is no refusal, so the same tip returns. Only the Skip after it moves
        // the stage on.
        game.Press("Close");
        game.ReadPagesUntil("stage1.step3");
        game.Press("Skip");
        game.ReadPagesUntil("stage1.step15");
    }
    // Holds for all four ways: none of them built a wall, and the first stage is over all the
    // same. The late step3 of the first way does not set the progress back.
    CHECK(game.Progress() == "2.0");
}

TEST_CASE("who does not pay for his first wall goes on when it stands") {
    School game(1);
    const auto hand = [] { return StoreTips::Find("Tip.Boost")->GetNode().Find("Hand"); };
    game.BuildFirstWall();
    bool canPay = true;
    SUBCASE("by choice") {}
    SUBCASE("for want of gold") {
        // Too little for the boost: the tip still tells the time, but its hand must be hidden.
        game.Me().MoneyPoint = 100;
        canPay = false;
    }
    game.Seconds(5);
    CHECK(game.Tips() == "Boost");
    CHECK(hand()->ActiveSelf() == canPay);
    // Nobody presses anything here. The tip is still shown after five seconds and has gone by
    // itself after seven.
    game.Seconds(2);
    CHECK(game.Tips() == "");
    game.Press("Close");
    CHECK(game.Progress() == "1.3");
    // The progress stands at 1.3, before this lesson. It comes as a reminder, which IsReminder
    // allows while the first wall is under way.
    REQUIRE(game.Until([&] { return game.Tips() == "stage1.step15"; }, 3));
    game.SendTo("Field");
    game.Seconds(1);
    // With somebody sent to the field nothing is left to tell, so the village must keep silent for
    // the rest of the build. The next tip belongs to the finished wall.
    CHECK_FALSE(game.Until([&] { return !game.Tips().empty(); }, 150));

    REQUIRE(game.Until([&] { return game.Tips() == "CompleteBuild"; }, 30));
    game.Seconds(8);
    CHECK(game.Progress() == "2.0");
}

TEST_CASE("a player who left before he built his first wall is led to it again") {
    School game(1);
    game.ReadPagesUntil("stage1.step3");
    game.Seconds(1);
    game.TapPlace(2);
    REQUIRE(game.Until([&] { return game.Tips() == "Build"; }));
    // He leaves with the panel open and nothing built. The panel is gone on his return, so the
    // lesson starts over from step3.
    game.Away(0);
    CHECK(game.Play().starts_with("stage1.step3 Build Boost"));
    CHECK(game.Walls().CountWall() == 1);
}

TEST_CASE("nothing calls to the village before the first wall is due") {
    School game(1);
    game.BuildFirstWall();
    game.Seconds(3); // Until it is saved.
    // IsWaiting is static and works from the save and the player alone, so it can be asked without
    // a running stage.
    const auto calls = [&] { return SettlementTutorialManager::IsWaiting(game.State(), game.Me()); };
    CHECK_FALSE(calls());
    SUBCASE("late enough") {
        // An hour is longer than the first build takes, so by the clock the wall is due.
        The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromHours(1));
    }
    SUBCASE("during the second") {
        // The boost finishes the first wall. The build on place 3 must not be mistaken for a first
        // wall that is still under way.
        game.Press("Boost");
        game.Seconds(5);
        game.TapPlace(3);
        game.Press("Build");
        REQUIRE(game.Walls().IsUpgrading());
    }
    CHECK(calls());
}

TEST_CASE("a player who left while his first wall was being built is shown the boost again") {
    School game(1);
    game.BuildFirstWall();
    game.Away(0);
    CHECK(game.Play().starts_with("Boost CompleteBuild"));
    // Leaving and coming back must not count a boost twice.
    CHECK(game.Me().Stats.BazaUpgradesUseBoost == 1);
}

TEST_CASE("a boost before its tip goes on at once") {
    School game(1);
    game.ReadPagesUntil("stage1.step3");
    game.Seconds(1);
    game.TapPlace(2);
    game.Press("Build");
    // Pressed before the tip for it could come. Its lesson is then already done, so the tip is
    // passed over and the one for the finished wall follows.
    game.Press("Boost");
    game.Seconds(2);
    CHECK(game.Tips() == "CompleteBuild");
    game.ReadPagesUntil("stage1.step15");
}

TEST_CASE("a lesson that the player leaves standing is told again") {
    School game(1);
    game.Me().MoneyPoint = 0;
    game.ReadPagesUntil("stage1.step15");
    REQUIRE(game.Progress() == "2.0");
    SUBCASE("after a look at another page") {
        game.bench->Reopen();
    }
    SUBCASE("at the next start") {
        game.Away(0);
    }
    SUBCASE("two stages later") {
        // StartStage gathers the steps of stages 1 to 3, so a lesson of the first is still at hand
        // in the third.
        game.State().stageTutorialComplete = 3;
        game.Away(0);
    }
    REQUIRE(game.Until([&] { return !game.Tips().empty(); }, 4));
    CHECK(game.Tips() == "stage1.step15");
    // Now the lesson is done and not merely put off, so it must stay away after the next return.
    game.SendTo("Field");
    game.Away(0);
    CHECK_FALSE(game.Until([&] { return game.Tips() == "stage1.step15"; }, 4));
}

TEST_CASE("a lesson that the player has refused comes again only at the next start of the game") {
    School game(1);
    game.ReadPagesUntil("stage1.step3");
    game.Press("Skip");
    game.ReadPagesUntil("stage1.step15");
    game.Press("Skip");
    game.Seconds(0.5);
    game.bench->Reopen();
    // Both skipped lessons of the first stage are left out, and the second stage begins with its
    // own.
    game.ReadPagesUntil("stage2.step1");
    game.Away(0); // As after each battle.
    game.ReadPagesUntil("stage2.step1");
    // Stands for a new start of the game: the refusals live in the User object, and leaving the
    // village does not clear them.
    The<GameData>().Objects.Get<User>()->refusedLessons.clear();
    game.Away(0);
    game.ReadPagesUntil("stage1.step3");
}

TEST_CASE("a player of many wins is told one new thing at each visit, and never in the dark") {
    School game(4);
    // One more than the 5 wins up to which a player counts as a newcomer.
    game.Me().Stats.HexMapWinBattle = 6;
    game.State().breadStorage->currentBread = 5;
    for (const auto* workshop : {"Field", "Mill", "Camp"})
        game.SendTo(workshop);
    game.State().stageTutorialComplete = 2;
    The<GameEventsService>().Initialize();
    for (const std::string visit :
         {"stage1.step3.bright stage2.step3 2.3", "stage2.step4 3.0", "stage3.step2 3.2", "stage3.step3 3.3",
          "stage3.step4 3.4", "stage3.step5 4.0"}) {
        CHECK(SettlementTutorialManager::IsWaiting(game.State(), game.Me()));
        game.bench->Reopen();
        CHECK(game.SkipAll() == visit);
    }
    // This event belongs to no lesson. GoThroughStage sends it when the second stage has run to
    // its end.
    CHECK(Holds(The<AnalyticsLog>().Lines(AnalyticsLog::Service::GameEvents),
                "tutorialSattlement_stage2_step5"));
}

TEST_CASE("for a player of many wins the first stage is one thing, and what he has refused is none") {
    School game(1);
    game.Me().Stats.HexMapWinBattle = 6;
    game.Away(0);
    // The limit of one new lesson at a visit does not hold for the first stage, so both tips come
    // at once.
    CHECK(game.SkipAll() == "stage1.step1 stage1.step3.bright 2.0");
    game.SendTo("Camp");
    // A refused lesson has nothing left to ask, so it passes in the same visit as step3 and the
    // stage gets to 3.0.
    The<GameData>().Objects.Get<User>()->refusedLessons.insert("stage2.step4");
    game.bench->Reopen();
    CHECK(game.SkipAll() == "stage2.step3 3.0");
}

TEST_CASE("neither a tip nor the map asks for workers where there are some") {
    School game(4);
    game.Me().MoneyPoint = 0;
    for (const auto* workshop : {"Mill", "Mill", "Camp", "Field"})
        game.SendTo(workshop);
    game.State().stageTutorialComplete = 2;
    game.Seconds(3); // Until it is saved.
    int& bread = game.State().breadStorage->currentBread;
    // Three loaves are one too few for stage2.step3, and four are enough. The loop ends on four,
    // so the tip can come after the page is reopened.
    for (const int loaves : {3, 4}) {
        bread = loaves;
        CHECK(SettlementTutorialManager::IsWaiting(game.State(), game.Me()) == (loaves == 4));
    }
    game.bench->Reopen();
    REQUIRE(game.Until([&] { return !game.Tips().empty(); }));
    CHECK(game.Tips() == "stage2.step3");
}

TEST_CASE("a stage that lacks bread or gold waits for it") {
    School game(4);
    game.SendTo("Field");
    int& bread = game.State().breadStorage->currentBread;
    // The assignment yields the field itself, so gold is bound to MoneyPoint and a later change to
    // it reaches the player.
    int& gold = game.Me().MoneyPoint = 99;
    SUBCASE("stage 2") {
        bread = 3;
        game.State().stageTutorialComplete = 2;
        game.bench->Reopen();
        CHECK(game.SkipAll() == "stage2.step1 stage2.step2 2.2");
        // The page is not reopened: the stage is still waiting at 2.2 and goes on as soon as the
        // bread suffices.
        bread = 4;
        CHECK(game.SkipAll() == "stage2.step3 stage2.step4 3.0");
    }
    SUBCASE("stage 3") {
        bread = 4;
        game.SendTo("Mill");
        game.State().stageTutorialComplete = 3;
        game.bench->Reopen();
        CHECK(game.SkipAll() == "stage2.step2 3.0");
        bread = 5;
        CHECK(game.SkipAll() == "stage3.step2 stage3.step3 3.3");
        game.Away(0);
        // One below the 200 that stage3.step4 needs, so the progress stays at 3.3 without a tip.
        gold = 199;
        CHECK(game.SkipAll() == "3.3");
        gold = 200;
        CHECK(game.SkipAll() == "stage3.step4 stage3.step5 4.0");
    }
}

TEST_CASE("the analytics hear of each step once and in its order, told or not") {
    School game(4);
    The<GameEventsService>().Initialize();
    game.Me().MoneyPoint = 0;
    game.State().breadStorage->currentBread = 5;
    for (int stage = 1; stage <= 3; ++stage) {
        // Sets the stage by hand, so that each round starts the next one whatever the round before
        // has reached.
        game.State().stageTutorialComplete = stage;
        game.bench->Reopen();
        if (stage == 2)
            for (const auto* workshop : {"Mill", "Camp"})
                game.SendTo(workshop);
        game.SkipAll();
    }
    // The gold would now allow stage3.step4, but IsTurnOf also asks for a visible page. The step
    // must therefore be missing from the list below.
    game.bench->Page()->Hide();
    game.Me().MoneyPoint = 200; // Enough for the next, which waits for him.
    game.Seconds(1);
    std::string heard;
    for (const auto& event : The<AnalyticsLog>().Lines(AnalyticsLog::Service::GameEvents))
        if (event.starts_with("tutorialSattlement"))
            heard += event.substr(event.find('_') + 1) + " ";
    CHECK(heard ==
          "stage1_step1 stage1_step3 stage1_step4 stage1_step15 stage2_step1 stage2_step2 stage2_step3 "
          "stage2_step4 stage2_step5 stage3_step2 stage3_step3 ");
}

TEST_CASE("while a tip asks for somebody at a workshop, all of the building sends him") {
    School game(2);
    game.Me().MoneyPoint = 0;
    const auto field = game.Village().fieldGrain;
    REQUIRE(game.Until([&] { return game.Tips() == "stage1.step15"; }));
    // The first tap sends a worker. The second, right after it, must neither send another nor open
    // the workshop's window.
    for (int tap = 0; tap < 2; ++tap) {
        game.Click(field->GetNode());
        CHECK(field->WorkerIds().size() == 1);
        CHECK_FALSE(field->upgrade->ui);
    }
    REQUIRE(game.Until([&] { return game.Tips() == "stage2.step1"; }));
    game.Seconds(1);
    // With the tip for the field gone, a tap on the building opens its window again.
    game.Click(field->GetNode());
    CHECK(field->upgrade->ui);
}

TEST_CASE("the camera turns to what a tip points at where that is out of sight, and never under a finger") {
    School game(4);
    const auto view = game.Walls().View();
    Vec3 start;
    const auto hasMoved = [&] { return glm::distance(view->GetNode().Position(), start) > 0.1f; };
    const auto views = game.bench->Page()->Tutorial().GetNode().Find("Views");
    // Takes in the hidden dialogues too, and shows them directly instead of playing up to them.
    // Those that point at nothing are skipped.
    for (const auto& tip : game.Village().uiCanvas->GetAllInChildren<Dialogue>(Among::All))
        for (const std::string before : {"Castle", "Home", "Gate"}) {
            const auto pointer = tip->GetNode().GetInChildren<TipPointer>(Among::All);
            if (!pointer)
                continue;
            CAPTURE(tip->tag);
            CAPTURE(before);
            view->MoveLocalTo(views->Find(before)->Position(), 0);
            game.Seconds(2);
            start = view->GetNode().Position();
            // The finger stays down while the tip appears, and the camera must not move until it
            // is lifted.
            ScriptedFinger::Down({540, 5});
            game.Frames();
            tip->Show();
            game.Seconds(1);
            CHECK_FALSE(hasMoved());
            // Read before the finger is lifted, as afterwards the camera may already have turned.
            // It decides whether a move is expected at all.
            const bool wasInSight = pointer->IsInSight();
            ScriptedFinger::Up({540, 5});
            game.Seconds(2);
            CHECK(pointer->IsInSight());
            CHECK(hasMoved() == !wasInSight);
            // Then he may look elsewhere.
            view->MoveLocalTo(views->Find(before)->Position(), 0);
            game.Frames();
            start = view->GetNode().Position();
            // The camera turns once for a tip and does not drag the player back while it is still
            // shown.
            game.Seconds(12);
            CHECK_FALSE(hasMoved());
            tip->Hide();
        }
}

TEST_CASE("whoever has just called a settler is not told how") {
    School game(2);
    game.Me().MoneyPoint = 0;
    for (const auto* workshop : {"Field", "Mill", "Camp"})
        game.SendTo(workshop);
    game.State().breadStorage->currentBread = 4;
    // The house is at work before any tip, so the lesson stage2.step4 is done when its turn comes.
    // The stage ends at 3.0 without telling it.
    game.Village().houses.front()->Render().OnHouseClicked();
    REQUIRE(game.Until([&] { return !game.Tips().empty(); }));
    CHECK(game.Tips() == "stage2.step3");
    game.Press("Skip");
    game.Seconds(4);
    CHECK(game.Tips() == "");
    CHECK(game.Progress() == "3.0");
}

TEST_CASE("the tip that asks for a soldier ends with the first, and where there can be none") {
    School game(1);
    game.Me().MoneyPoint = 0;
    game.Me().ArmySettlementHex = 1;
    game.Village().SetWarriors();
    game.ReadPagesUntil("stage1.step4");
    const auto& castle = *game.Village().castle;
    // Here the lesson is done, and in the other block it cannot be done any more. Either way the
    // tip has to leave within half a second.
    SUBCASE("a soldier is on his way") {
        game.Click(game.Village().GetNode().Find("Castle/Price"));
        CHECK(castle.state->recruiting == 1);
    }
    SUBCASE("everybody works") {
        for (const auto& citizen : game.Village().unitSpawner->FreeCitizens())
            citizen->Worker().StartWork(WaypointLayer::field);
        CHECK_FALSE(castle.CanRecruit());
    }
    game.Seconds(0.5);
    CHECK(game.Tips() == "");
}

TEST_CASE("a lesson waits while the player has a wall's panel open") {
    School game(4);
    // With a wall standing the first wall is no longer asked for, so stage1.step15 is the reminder
    // to expect.
    game.Walls().AddWall(1, "wall1");
    game.State().stageTutorialComplete = 2;
    bool isTold = false;
    SUBCASE("before its tip") {}
    SUBCASE("while its tip is shown") {
        isTold = true;
    }
    game.bench->Reopen();
    if (isTold)
        REQUIRE(game.Until([&] { return game.Tips() == "stage1.step15"; }));
    game.TapPlace(2);
    game.Seconds(5);
    CHECK(game.Tips() == "");
    game.Press("Build");
    game.Seconds(5);
    // The panel stays open after the build was started, and it is still the player's own, so the
    // tip keeps waiting until he closes it.
    CHECK(game.Walls().ShowsPanel());
    CHECK(game.Tips() == "");
    game.Press("Close");
    REQUIRE(game.Until([&] { return game.Tips() == "stage1.step15"; }, 4));
}

TEST_CASE("a lesson comes again however soon the player closes the wall's panel") {
    School game(4);
    game.Walls().AddWall(1, "wall1");
    game.State().stageTutorialComplete = 2;
    game.bench->Reopen();
    // The steps of 0.05 seconds let the panel close at different moments while the tip is on its
    // way out. If one of them were taken for a refusal, the lesson would not come back in the next
    // round.
    for (const double look : {0.1, 0.15, 0.2, 0.25, 0.3, 0.35, 0.4}) {
        CAPTURE(look);
        REQUIRE(game.Until([&] { return game.Tips() == "stage1.step15"; }));
        game.Seconds(1.5);
        game.Walls().Slots()[2]->onClick.Raise();
        game.Seconds(look);
        game.Walls().UnselectWall();
        game.Seconds(1);
    }
}

TEST_CASE("who has left everything undone is reminded of one thing at each visit") {
    School game(4);
    game.State().stageTutorialComplete = 3;
    // Without bread the third stage cannot go on, so only reminders are left to tell.
    game.State().breadStorage->currentBread = 0;
    for (const std::string visit :
         {"stage1.step3 3.0", "stage1.step15 3.0", "stage2.step1 3.0", "stage2.step2 3.0", "3.0"}) {
        game.bench->Reopen();
        CHECK(game.SkipAll() == visit);
    }
}

TEST_CASE("the panel of a running build makes way for a tip") {
    School game(4);
    game.Walls().AddWall(1, "wall1");
    game.State().stageTutorialComplete = 2;
    game.bench->Reopen();
    // A build that is started this way opens its panel by itself, which does not count as the
    // player's own. The lesson therefore goes on, and OnTold clears the panel away.
    game.Walls().RunUpgrade({2, "wall1", 100});
    REQUIRE(game.Walls().ShowsPanel());
    REQUIRE(game.Until([&] { return !game.Tips().empty(); }));
    game.Seconds(0.5);
    CHECK_FALSE(game.Walls().ShowsPanel());
}
