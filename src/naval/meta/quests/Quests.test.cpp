/*
 * Plays the quest panels through in headless scenes, mostly by pressing buttons of a test scene
 * and then looking at the panels and the world of quests. The fixture loads the scene, waits for
 * panels to come and go, and writes down what the player is paid. Some cases build their own
 * objects or call the quest code directly, where a button would not give the state they need.
 */
#include "app/user/User.h"
#include "engine/paint/Label.h"
#include "engine/paint/TextFaults.h"
#include "engine/scene/Scene.h"
#include "naval/meta/quests/AwardPanels.h"
#include "naval/meta/quests/ProgressPanels.h"
#include "naval/meta/quests/Quest.h"
#include "naval/meta/quests/ShipQuestRender.h"
#include "naval/meta/quests/ViewerScreen.h"
#include "player/quests/StartBattle.h"
#include "player/server/IServerAPI.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

using namespace Tessaron;

namespace {

struct QuestScene : HeadlessGame {
    std::string paid;

    explicit QuestScene(const char* scene) {
        step = 0.05;
        The<Scene>().Load(scene);
        Frames(2);
    }

    static Collection& World() { return The<GameData>().Objects; }
    template <class Panel> static Ref<Panel> Find() { return The<Scene>().Get<Panel>(); }

    template <class Panel> bool ComesToShow() {
        // Looks the panel up anew at each try, since it may not exist yet.
        return Until([] { return Find<Panel>() && Find<Panel>()->visible->state == Visibility::Shown; });
    }
    template <class Panel> bool Goes() {
        return Until([] { return !Find<Panel>(); });
    }

    // Needs a player in the world. Payments are appended in the order in which they come, so one
    // that is made twice also appears twice in `paid`.
    void WatchPlayer() {
        const auto player = World().Get<Quests::Player>();
        player->onChangeGold.Add(*this, [this](int gold) { paid += std::to_string(gold) + " gold "; });
        player->onChangeParts.Add(*this, [this](const PartShipData& stack) {
            paid += std::to_string(stack.Count) + " " + stack.ID;
        });
    }
};

} // namespace

TEST_CASE("the turret quest leads from the lock over the counting chest to its gold, which is paid once") {
    QuestScene game("TestTurretQuestPanel");
    for (const char* caption : {"Create Player", "Create Key Unlock NEw", "Create Key Chest New"})
        game.Press(caption);
    // Comes before the first payment, which would otherwise be missing from `paid`.
    game.WatchPlayer();
    REQUIRE(game.ComesToShow<TurretModeLockUIPanel>());
    // The key for the chest exists already, but the open key of the lock holds its panel back.
    CHECK_FALSE(game.Find<TurretModeChestUIPanel>());

    game.Press("Complete Unlock Mode");
    game.Seconds(0.5);
    // The key is done by now, but a panel in view waits for its bar to run full.
    CHECK(game.Find<TurretModeLockUIPanel>());
    CHECK(game.Goes<TurretModeLockUIPanel>());
    REQUIRE(game.ComesToShow<TurretModeChestUIPanel>());

    game.Press("Add battle result");
    game.Frames(3);
    CHECK(game.Find<TurretModeChestUIPanel>()->counter->Text()->Text() == "1 / 10");
    // One win of ten is not enough for the chest, so the battle button is active and the other is
    // not.
    CHECK(game.CanPress("Battle"));
    CHECK_FALSE(game.CanPress("Open"));
    CHECK(TextFaults().empty());

    game.Press("Change Wins Done");
    game.Press("Open");
    game.Press("Take");
    // Once the gold is the player's the chest is empty, which ends its screen and the counting
    // panel too.
    CHECK(game.Goes<ChestGoldUI>());
    CHECK(game.Goes<ChestAwardUIScreen>());
    CHECK(game.Goes<TurretModeChestUIPanel>());
    CHECK(game.paid == "1000 gold ");
    // Panels register themselves as `QuestPanel`, so a leftover of whatever kind would be found
    // here.
    CHECK_FALSE(game.World().Get<QuestPanel>());
}

TEST_CASE("the chest's battle button asks the lobby for the turret mode") {
    QuestScene game("TestTurretQuestPanel");
    game.Press("Create Key Chest New");
    REQUIRE(game.ComesToShow<TurretModeChestUIPanel>());
    game.Find<TurretModeChestUIPanel>()->btnBattleStart->onClick.Raise();
    const auto message = The<GameData>().Messages.Get<Quests::StartBattle>();
    // The second pair of parentheses is needed because doctest cannot take an expression with `&&`
    // apart.
    CHECK((message && message->mode == ModeBattle::RotateTowerCannon));
}

TEST_CASE("a chest hands out its gold, and then its parts with a tap for each stack and one to close") {
    QuestScene game("TestChest");
    game.WatchPlayer();
    game.Press("Create Chest");
    game.Press("Take");
    REQUIRE(game.ComesToShow<RewardBoxUI>());
    game.Press("Open");
    game.Seconds(1);
    // The parts are not paid yet. The box changes its `space` when the handout finishes, which
    // takes the tap on Continue.
    CHECK(game.paid == "50 gold ");
    CHECK(TextFaults().empty());
    game.Press("Continue");
    CHECK(game.Goes<RewardBoxUI>());
    CHECK(game.Goes<ChestAwardUIScreen>());
    CHECK(game.paid == "50 gold 10 rotate");
}

TEST_CASE("the wait for the next chest is shown until its time has come") {
    QuestScene game("TestTurretQuestPanel");
    game.Press("Init Quest World");
    const auto creator = game.World().Registry(Make<Quests::CreatorKeyChestTurretMode>());
    creator->nextKey = The<Clock>().UtcNow() + TimeSpan::FromHours(3);
    // The spawner passes over a creator without this flag, even if its time is set.
    creator->loadingData = true;
    CHECK(game.ComesToShow<TurretNextChestUIPanel>());
    game.Press(" Creator Key End Time");
    CHECK(game.Goes<TurretNextChestUIPanel>());
    // This takes more than the end of the wait: the counting panel also needs a key and a chest.
    CHECK(game.ComesToShow<TurretModeChestUIPanel>());
}

TEST_CASE("an award is shown once") {
    QuestScene game("TestAwardQuest");
    game.Press("Award");
    REQUIRE(game.ComesToShow<RankQuestRender>());
    CHECK(game.Find<RankQuestRender>()->amount->Text()->Text() == "50");
    game.Press("Take");
    // The award stays in the world during these two seconds, and its flag alone keeps the panel
    // from showing it again.
    game.Seconds(2);
    CHECK(game.World().Get<QuestAwardState>()->goldRewarded);
    CHECK_FALSE(game.CanPress("Take"));
}

TEST_CASE("the last quest that the fleet fits is taken, and counts battles with its ships in their order") {
    QuestScene game("TestQuest");
    game.Press("Add user");
    REQUIRE(game.Until([&] { return static_cast<bool>(game.World().Get<Quest>()); }));
    const auto quest = game.World().Get<Quest>();
    CHECK(quest->state.award.amountGold == 50);
    // The right ships in reverse order, which must not count.
    quest->UpShipQuest({.ship1 = "frig", .ship2 = "kamikaze", .ship3 = "shun"});
    CHECK(quest->state.state.countDone == 0);
    // The quest stops at ten, so the last two of the twelve battles change nothing.
    for (int battle = 0; battle < 12; ++battle)
        quest->UpShipQuest({.ship1 = "shun", .ship2 = "kamikaze", .ship3 = "frig"});
    CHECK(quest->state.state.countDone == 10);

    // The new ship makes a later condition fit as well. Setting `isRewarded` then has the factory
    // choose again, and the award of 150 instead of 50 shows that the later match won.
    game.World().Get<User>()->Profile().Fleet.units.Units.push_back({"remtoksmall"});
    quest->state.isRewarded = true;
    game.Frames(4);
    CHECK(game.World().Get<Quest>()->state.award.amountGold == 150);
}

TEST_CASE("with a server, the quest is the one that it names") {
    QuestScene game("TestQuest");
    // No user is added and the new factory has no lists, so the ships checked below can come only
    // from the server.
    The<GameData>().Server->UpShipQuest({"shun", "pyro", "ram", 7}).Run();
    const auto factory = Make<QuestFactory>(QuestFactory::DataFactory{.useServer = true});
    REQUIRE(game.Until([&] { return static_cast<bool>(game.World().Get<Quest>()); }));
    CHECK(game.World().Get<Quest>()->state.state.ship2 == "pyro");
}

TEST_CASE("a ship quest's panel that was destroyed frees its site for the next") {
    QuestScene game("TestShipQuestPanel");
    const auto site = The<Scene>().Find("Site");
    // Looked up at each call, because the panel is destroyed and replaced during the case.
    const auto panel = [&] { return game.World().Get<ShipQuestRender>(); };
    game.Press("Create Render");
    REQUIRE(game.Until([&] { return site->ChildCount() == 1; }));

    game.Press("Open Data2");
    game.Seconds(0.5);
    CHECK(panel()->Status() == ScreenState::Opening);
    CHECK(game.Until([&] { return panel()->Status() == ScreenState::Shown; }));
    game.Press("OpenChest");
    CHECK(game.Until([&] { return !panel(); }));

    REQUIRE(game.Until([&] { return site->ChildCount() == 1; }));
    game.Press("Auto Open");
    CHECK(game.Until([&] { return panel()->Status() == ScreenState::Shown; }));
    CHECK_FALSE(game.CanPress("OpenChest"));
}

TEST_CASE("a view is seen while it is on the screen and no later view covers it") {
    QuestScene game("TestShipQuestPanel");
    const auto board = The<Scene>().Find("Board");
    CHECK(ViewerScreen::See("leaderboad"));
    CHECK_FALSE(ViewerScreen::See("shop"));
    // Built after the board under the same parent, the cover lies over it until it is made the
    // first sibling.
    const auto cover = game.Build(
        R"({ "at": "fill", "margin": -10, "ViewNameComponent": { "name": "shop" } })", board->Parent());
    CHECK_FALSE(ViewerScreen::See("leaderboad"));
    cover->SetAsFirstSibling();
    CHECK(ViewerScreen::See("leaderboad"));
    // Nothing covers the board any more, so this time it is unseen because it was moved off the
    // screen.
    board->SetOffset({1200, 0, 0});
    CHECK_FALSE(ViewerScreen::See("leaderboad"));
}

TEST_CASE("a block of quests is as high as its rows") {
    HeadlessGame game;
    const auto block = game.Build(R"({"size": [600, 10], "AutoSizeBlock": {}, "children": [{}, {}, {}]})");
    game.Frames();
    // Three rows of 250 make 750, and the width stays as it was built.
    CHECK(RectTransform::Of(*block).Size() == Vec2(600, 750));
    // One child less changes the count, which the next frame notices: two rows make 500.
    block->Child(0)->Destroy();
    game.Frames();
    CHECK(RectTransform::Of(*block).Size() == Vec2(600, 500));
}
