#include "lobby/tutorial/LobbyTutorialManager.h"

#include "engine/ui/Height.h"
#include "screens/tips/Dialogue.h"
#include "screens/tips/Tip.h"
#include "testing/MapGame.h"

#include <doctest/doctest.h>

TEST_CASE("each stage shows the tips that fit the record, and every tip can be closed by hand") {
    struct Case {
        int wins, battles, home, total;
        bool hasLegion, fighting;
        std::string tips;
    };
    const std::vector<Case> cases{
        {0, 0, 2, 10, false, true, "Hello FirstBattleMoveArmy EnterBattle "},
        {0, 0, 1, 10, false, false, "Hello MoveArmy5 MoveArmy5 EnterBattle "},
        {1, 1, 1, 28, false, false,
         "TakeCardLegioner EnterUpgradeTroop MoveArmyUnlockLeaderboad EnterFight2 "},
        {1, 1, 1, 28, true, false, "EnterUpgradeTroop MoveArmyUnlockLeaderboad EnterFight2 "},
        {2, 3, 1, 28, true, false, "EnterBaza MoveArmy3 EnterFight2 "},
        {2, 4, 1, 28, true, false, "MoveArmy3 EnterFight2 "},
        {3, 4, 2, 11, true, false, "EnterBaza MoveArmy4 MoveArmy5 "},
        {3, 5, 1, 10, true, false, ""},
        {7, 9, 1, 11, true, false, "MoveArmy5 "},
        {8, 9, 1, 11, true, false, ""},
    };
    Orvik::Hexmap::MapGame game;
    game.step = 0.1;
    const auto tutorial = game.loader->GetNode().Add<LobbyTutorialManager>();
    for (const auto& each : cases) {
        game.Garrisons({});
        if (each.fighting)
            game.Drop(0, 5);
        const auto player = std::make_shared<CommanderInfo>();
        player->Stats.HexMapWinBattle = each.wins;
        player->Stats.HexMapBattle = each.battles;
        player->ArmySettlementHex = each.home;
        player->TotalArmySize = each.total;
        if (each.hasLegion)
            player->Fleet.units.Units.push_back({.id = "troop2"});
        tutorial->RunTutorial(player, game.map);

        std::string seen;
        const auto shown = [] {
            return FindIf(DialogueManager::Tips(), [](auto& tip) { return tip->IsShown(); });
        };
        while (game.Until(shown, 11)) {
            seen += (*shown())->tag.substr(4) + " ";
            game.Press("Skip");
        }
        CHECK(seen == each.tips);
    }
}

TEST_CASE(
    "a tip waits for an open window and for another tip, but for no bar that was raised among the windows") {
    Orvik::Hexmap::MapGame game;
    const auto canvas = game.Build(R"({ "name": "Canvas", "Canvas": {} })");
    Height::Set(game.Spawn("screens/ResourceInfo", canvas), Heights::window);
    const auto window = game.Spawn("ui/Window", canvas);
    game.Build(R"({ "from": "tips/Bubble", "Tip": { "tag": "Tip.EnterUpgradeShip" } })", canvas);
    StoreTips::Show("Tip.EnterUpgradeShip");
    const auto player = std::make_shared<CommanderInfo>();
    game.loader->GetNode().Add<LobbyTutorialManager>()->RunTutorial(player, game.map);

    const auto isGreeted = [] { return DialogueManager::Find("Tip.Hello")->IsShown(); };
    game.Seconds(3);
    CHECK_FALSE(isGreeted());
    window->Destroy();
    game.Frames(2);
    CHECK_FALSE(isGreeted());
    StoreTips::Hide("Tip.EnterUpgradeShip");
    game.Frames(2);
    CHECK(isGreeted());
}

TEST_CASE("a call to attack ends with the attack of any army, and the tutorial with the land") {
    Orvik::Hexmap::MapGame game;
    game.step = 0.1;
    const auto player = std::make_shared<CommanderInfo>();
    player->ArmySettlementHex = 2;
    game.loader->GetNode().Add<LobbyTutorialManager>()->RunTutorial(player, game.map);
    const auto shows = [](const char* tag) {
        return [tag] { return DialogueManager::Find(tag)->IsShown(); };
    };
    REQUIRE(game.Until(shows("Tip.Hello")));
    game.Press("Skip");
    REQUIRE(game.Until(shows("Tip.FirstBattleMoveArmy")));
    game.Drop(4, 5);
    CHECK_FALSE(shows("Tip.FirstBattleMoveArmy")());

    REQUIRE(game.Until(shows("Tip.EnterBattle")));
    game.State(15).owner = Orvik::Hexmap::HexOwner::Blue;
    game.State(15).CreateArmy(Orvik::Hexmap::ArmyOwner::Blue, 0);
    REQUIRE(game.Until([&] { return game.map->IsWon(); }));
    CHECK_FALSE(shows("Tip.EnterBattle")());
}
