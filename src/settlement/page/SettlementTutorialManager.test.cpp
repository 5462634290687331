#include "settlement/page/SettlementTutorialManager.h"

#include "debug/settlement/VillagePlayer.h"
#include "engine/input/Picking.h"
#include "progression/cards/CardInfoPopupUI.h"
#include "progression/production/WorkshopUpgrade.h"
#include "progression/production/WorkshopUpgradeUI.h"
#include "progression/production/WorldTap.h"
#include "screens/tips/Tip.h"
#include "settlement/base/CameraBaseSwipe.h"
#include "settlement/buildings/castle/Castle.h"
#include "settlement/buildings/houses/House.h"
#include "settlement/buildings/houses/HouseRenderer.h"
#include "settlement/buildings/storages/Storage.h"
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
                for (const auto& tag : Strings::Split(Tips(), ' '))
                    if (!tag.empty() && !Strings::Contains(seen, tag + " "))
                        seen += tag + " ";
                return playing->Finished();
            },
            120));
        return seen;
    }
    void ReadPagesUntil(const std::string& tip) {
        for (int i = 0; i < 20 && Tips() != tip; ++i) {
            if (CanPress("Next"))
                Press("Next");
            Seconds(0.7);
        }
        REQUIRE(Tips() == tip);
    }
    bool IsFree() const {
        return Walls().View()->Draggable && Walls().TutorialMode == ColonyUpgrade::Held::Nothing;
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
    CHECK(game.IsFree());

    game.bench->Reopen();
    CHECK(game.Play() == "stage2.step1 stage2.step2 stage2.step3 stage2.step4 ");
    CHECK(game.State().field->recruitedWorkers.size() == 1);
    CHECK(game.State().mill->recruitedWorkers.size() == 1);
    CHECK(game.State().cutblock->recruitedWorkers.size() == 1);
    CHECK(game.State().houses[2]->productionStartTime > 0);
    CHECK(game.IsFree());

    game.bench->Reopen();
    CHECK(game.Play() == "stage3.step2 stage3.step3 stage3.step4 stage3.step5 ");
    CHECK(game.State().breadStorage->currentLevel == 2);
    CHECK(game.Progress() == "4.0");
    CHECK(game.IsFree());
    CHECK(game.CanPress("Roll"));
}

TEST_CASE("the tip that asks for a wall place lets no other tap through") {
    School game(1);
    game.ReadPagesUntil("stage1.step3");
    game.Seconds(1);
    int open = 0;
    for (int x = 20; x < 1080; x += 40)
        for (int y = 20; y < 1920; y += 40)
            if (const auto hit = Picking::At({x, y}); hit.inWorld) {
                ++open;
                CHECK((hit.node->name.starts_with("WallSlot") || hit.node->name == "Ground"));
            }
    CHECK(open > 0);
}

TEST_CASE("the tip at the first build tells how long it still takes") {
    School game(1);
    game.ReadPagesUntil("stage1.step3");
    game.Seconds(1);
    game.Click(game.Walls().Slots()[1]->Marker());
    game.Press("Build");
    for (const double seconds : {4, 30}) {
        game.Seconds(seconds);
        REQUIRE(game.Tips() == "Boost");
        const auto& build = game.Walls().Slots()[1]->Upgradestate;
        CHECK(Strings::Contains(StoreTips::Find("Tip.Boost")->text->Text()->Text(),
                                " " + BuildCountdown::TimeText(build->timeLeft) + " "));
    }
}

TEST_CASE("a window that the player opens against the advice lies over the tip") {
    School game(2);
    game.ReadPagesUntil("stage2.step1");
    game.Seconds(1.5);
    REQUIRE(game.CanPress("Skip"));
    game.Click(game.Village().GetNode().Find("Field"));
    game.Seconds(1);
    CHECK_FALSE(game.CanPress("Skip"));
    game.Press("Close");
    game.Press("Skip");
}

TEST_CASE("no window of the village locks the player out of the tip that asks for a wall place") {
    using Opener = void (*)(School&);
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
    for (const auto& window : windows)
        for (const bool beforeTheTip : {true, false}) {
            CAPTURE(window.first);
            CAPTURE(beforeTheTip);
            School game(1);
            REQUIRE(game.Until([&] { return game.Tips() == "stage1.step1"; }));
            game.Press("Skip");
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

TEST_CASE("a first wall that cannot be paid does not hold the player") {
    School game(1);
    SUBCASE("too little gold skips the wall") {
        game.Me().MoneyPoint = 399;
        game.ReadPagesUntil("stage1.step15");
    }
    SUBCASE("too little wood lets the panel be closed") {
        game.State().woodStorage->currentWood = 49;
        game.ReadPagesUntil("stage1.step3");
        game.Seconds(1);
        game.TapPlace(2);
        game.Press("Close");
        CHECK(!game.Shows("Palisade"));
    }
    SUBCASE("what is spent elsewhere while the panel is held ends the lesson") {
        game.ReadPagesUntil("stage1.step3");
        game.Seconds(1);
        game.TapPlace(2);
        REQUIRE(game.Until([&] { return game.Tips() == "Build"; }));
        game.State().woodStorage->currentWood = 49;
        game.Seconds(5);
    }
    CHECK(game.Progress() == "2.0");
    CHECK(game.IsFree());
}

TEST_CASE("a player who left before he built his first wall is led to it again") {
    School game(1);
    game.ReadPagesUntil("stage1.step3");
    game.Seconds(1);
    game.TapPlace(2);
    REQUIRE(game.Until([&] { return game.Tips() == "Build"; }));
    game.Away(0);
    CHECK(game.Play().starts_with("stage1.step3 Build Boost"));
    CHECK(game.Walls().CountWall() == 1);
    CHECK(game.IsFree());
}

TEST_CASE("a player who left while his first wall was being built is shown the boost again") {
    School game(1);
    game.ReadPagesUntil("stage1.step3");
    game.Seconds(1);
    game.TapPlace(2);
    game.Press("Build");
    game.Away(0);
    CHECK(game.Play().starts_with("Boost CompleteBuild"));
    CHECK(game.Me().Stats.BazaUpgradesUseBoost == 1);
    CHECK(game.IsFree());
}

TEST_CASE("a boost before its tip does not hold the player either") {
    School game(1);
    game.ReadPagesUntil("stage1.step3");
    game.Seconds(1);
    game.TapPlace(2);
    game.Press("Build");
    game.Press("Boost");
    game.Seconds(2);
    CHECK(game.Tips() == "CompleteBuild");
    game.Seconds(4);
    CHECK(game.Tips() == "stage1.step15");
    CHECK(game.IsFree());
}

TEST_CASE("who cannot pay the boost is told how long the builders need, and is let go") {
    School game(1);
    game.ReadPagesUntil("stage1.step3");
    game.Seconds(1);
    game.TapPlace(2);
    game.Press("Build");
    const auto hand = [] { return StoreTips::Find("Tip.Boost")->GetNode().Find("Hand"); };
    REQUIRE(game.Until([&] { return game.Tips() == "Boost"; }));
    game.Seconds(8);
    CHECK(game.Tips() == "Boost");
    CHECK(hand()->ActiveSelf());

    game.Me().MoneyPoint = 100;
    game.Seconds(2);
    CHECK(game.Tips() == "Boost");
    CHECK_FALSE(hand()->ActiveSelf());
    REQUIRE(game.Until([&] { return game.IsFree(); }, 30));
    CHECK(game.Walls().IsUpgrading());
    CHECK(game.Progress() == "2.0");
}

TEST_CASE("no tip asks for workers where there are some") {
    School game(4);
    for (const auto* workshop : {"Mill", "Mill", "Camp"})
        game.Click(game.Village().GetNode().Find(std::string(workshop) + "/Hire/Over/Sign/Face/Board"));
    game.State().stageTutorialComplete = 2;
    game.bench->Reopen();
    REQUIRE(game.Until([&] { return !game.Tips().empty(); }));
    CHECK(game.Tips() == "stage2.step3");
}

TEST_CASE("a stage that lacks bread or gold stays pending and frees the player") {
    const auto skipAll = [](School& game) {
        std::string seen;
        while (game.Until([&] { return !game.Tips().empty(); }, 3)) {
            seen += game.Tips() + " ";
            game.Press("Skip");
        }
        CHECK(game.IsFree());
        return seen + game.Progress();
    };
    SUBCASE("stage 2") {
        School game(2);
        game.State().breadStorage->currentBread = 3;
        CHECK(skipAll(game) == "stage2.step1 stage2.step2 2.2");
        game.State().breadStorage->currentBread = 4;
        game.Away(0);
        CHECK(skipAll(game) == "stage2.step3 stage2.step4 3.0");
    }
    SUBCASE("stage 3") {
        School game(3);
        game.State().breadStorage->currentBread = 4;
        CHECK(skipAll(game) == "stage2.step2 3.0");
        game.State().breadStorage->currentBread = 5;
        game.Me().MoneyPoint = 99;
        game.Away(0);
        CHECK(skipAll(game) == "stage3.step2 stage3.step3 3.3");
        game.Away(0);
        CHECK(skipAll(game) == "3.3");
    }
}

TEST_CASE("whoever has just called a settler is not told how") {
    School game(2);
    game.State().stepTutorialComplete = 2;
    game.State().breadStorage->currentBread = 4;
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
    CHECK(game.IsFree());
}

TEST_CASE("the panel of a running build makes way for a tip") {
    School game(3);
    game.State().breadStorage->currentBread = 5;
    game.Walls().RunUpgrade({2, "wall1", 100});
    REQUIRE(game.Until([&] { return game.CanPress("Boost"); }));
    REQUIRE(game.Until([&] { return !game.Tips().empty(); }));
    game.Press("Skip");
    game.Seconds(0.5);
    CHECK(game.Tips() == "");
    CHECK_FALSE(game.CanPress("Boost"));
}
