/*
 * Tests the fleet's screens the way a player meets them: upgrading ships, the list of ship cards,
 * the choice of ships before a battle, and swipes. Most cases build a screen from templates, click
 * or drag, let game time pass and then read labels and active nodes. Shipyard holds the setup that
 * the upgrade cases share. Limits and prices of parts come from PartShipUtils, while texts and
 * shown values are written out, so a change to those has to be made here too.
 */
#include "app/Game.h"
#include "app/store/Store.h"
#include "app/user/User.h"
#include "engine/paint/TextFaults.h"
#include "engine/scene/Scene.h"
#include "naval/meta/fleet/MiniGestureRecognizer.h"
#include "naval/meta/fleet/PreBattleAttackShips.h"
#include "naval/meta/fleet/ShipShortInfo.h"
#include "naval/meta/fleet/ShipValues.h"
#include "naval/meta/fleet/UpgradeShipRender.h"
#include "naval/ships/factory/ShipTable.h"
#include "naval/ships/growth/PartShipUtils.h"
#include "platform/storage/Settings.h"
#include "screens/tips/Tip.h"
#include "testing/LocalGame.h"

#include <doctest/doctest.h>

using namespace Tessaron;

namespace {

using Unit = GroupUnitInfo::Unit;
using Slot = GroupUnitInfo::Slot;

// Gives all five slots the same content, which is empty by default. A test then changes the slot
// it is about.
Unit ShipAt(std::string kind, Slot slot = {}) {
    return {std::move(kind), 0, slot, slot, slot, slot, slot};
}

// The path must lead to a node with a Label, since nothing here checks for one.
std::string TextAt(const Ref<Node>& node, std::string_view path) {
    return node->Find(path)->Get<Label>()->Text();
}

// Names come in child order with a space after each, so expected strings end in a space and ""
// means that no child is active.
std::string ActiveChildren(const Ref<Node>& node) {
    std::string names;
    for (const Node& child : node->Children())
        names += child.ActiveSelf() ? child.name + " " : "";
    return names;
}

struct Shipyard : HeadlessGame {
    const Ref<Node> stage = Spawn("naval/bench/Stage");
    std::vector<Unit> fleet{ShipAt("shun"), ShipAt("kamikaze")};
    Owned<UpgradeShipRender> screen;

    Shipyard() { Build(); }

    // Can be called again to replace the screen while the fleet stays, which is how a test sees
    // what outlives a screen.
    void Build() {
        step = 0.05;
        // The mortar is listed here but is not in the fleet, so its page is the locked one. Its
        // 13500 is the experience that the page asks for.
        screen = Make<UpgradeShipRender>(The<Templates>().Get("naval/ShipUpgrader"), fleet,
                                         std::vector<Unit>{{"shun"}, {"kamikaze"}, {"mortar", 13500}});
        for (const auto& ship : fleet)
            Refresh(ship);
        Seconds(0.5);
    }
    void Refresh(const Unit& ship) { screen->UpgradeSlots(ship, ShipTable::Standard().ships); }
    Ref<Node> At(std::string_view path) const { return screen->Root()->Find(path); }
    // The finger moves 500 to the left, which brings the next page. The wait lets the page settle
    // before anything is read.
    void SwipeOn() {
        Drag({800, 500}, {300, 500});
        Seconds(0.5);
    }
};

} // namespace

TEST_CASE("each page has the rows and the dock of its kind; a locked one has neither, and the last page is "
          "remembered") {
    Shipyard game;
    CHECK(ActiveChildren(game.At("Dock")) == "attack defence captured speed rotate ");
    CHECK(ActiveChildren(game.At("Pages/Kinds/shun/Rows")) == "Attack Defence Captured Speed Rotate ");
    game.SwipeOn();
    CHECK(ActiveChildren(game.At("Dock")) == "explosion defence speed rotate ");
    CHECK(ActiveChildren(game.At("Pages/Kinds/kamikaze/Rows")) == "Explosion Defence Speed Rotate ");
    game.SwipeOn();
    // The screen was given no raft, so this request must leave the mortar's page open.
    game.screen->OpenShip("raft");
    CHECK(game.screen->GetCurrentKindShip() == "mortar");
    CHECK(ActiveChildren(game.At("Dock")) == "");
    CHECK(TextAt(game.At("Pages/Kinds/mortar"), "Locked/Experience/Label") == "13500");

    // A second screen is built from the same data, so the mortar's page can only come from what
    // was remembered.
    game.Build();
    CHECK(game.screen->GetCurrentKindShip() == "mortar");
}

TEST_CASE(
    "a slot can be bought when it is full, whatever the others have; at its last rank its part is held") {
    Shipyard game;
    const auto& rules = PartShipUtils::Instance();
    std::string asked;
    game.screen->onSetupPart.Add(
        game, [&](const std::string& kind, const std::string& tag) { asked += kind + " " + tag; });
    const auto buy = game.At("Pages/Kinds/shun/Rows/Attack/Buy");
    auto& shun = game.fleet[0];

    // One part short of what rank 4 takes. The other slots stay empty, which shows that they do
    // not hold this one back.
    shun.attackSide = Slot{3, rules.MaxPartsForRank("shun", "attack", 4) - 1};
    game.Refresh(shun);
    CHECK(TextAt(buy, "Why/Label") == "Battles bring new gear, and wins bring more");
    // With the slot unchanged, a single spare part is enough to change the advice from fighting
    // battles to tapping the gear.
    game.screen->UpdateParts({{"attack", 1}});
    game.Refresh(shun);
    CHECK(TextAt(buy, "Why/Label") == "Tap the gear below. Battles bring more.");
    // A click on a slot that is not full tells how many parts it lacks and must not ask for the
    // purchase.
    game.Click(buy);
    CHECK(TextAt(buy, "../Parts/Missing") == "1 more");
    CHECK(asked == "");
    // The last part fills the slot, so the same click now raises onSetupPart with the kind and the
    // tag.
    ++shun.attackSide->countDetails;
    game.Refresh(shun);
    game.Seconds(1);
    game.Click(buy);
    CHECK(asked == "shun attack");

    using enum PartSlotRender::Way;
    const int price = rules.CostSetupPart("attack", 0);
    // Gold equal to the price is enough. One less turns the button off, unless the shop is the
    // other way: then it can be pressed but does not show as ready.
    for (const auto& [gold, otherwise, calls, sells] : {std::tuple(price, None, true, true),
                                                        {price - 1, None, false, false},
                                                        {price - 1, Shop, false, true}}) {
        game.screen->UpgradeSlots(shun, ShipTable::Standard().ships, gold, otherwise);
        CHECK(buy->Find("Ready")->ActiveSelf() == calls);
        CHECK(buy->Get<Button>()->interactable == sells);
        CHECK_FALSE(buy->Find("Video")->ActiveSelf());
    }
    CHECK(TextAt(buy, "Why/Label") == "Not enough gold");

    // At the highest rank the buy button goes away, and the dock refuses attack parts although it
    // has 5. Defence has as many and still takes them, so the block belongs to the slot.
    shun.attackSide = Slot{rules.MaxRankForSlot("attack")};
    game.Refresh(shun);
    game.screen->UpdateParts({{"attack", 5}, {"defence", 5}});
    CHECK_FALSE(buy->ActiveSelf());
    CHECK_FALSE(game.CanPress("attack"));
    CHECK(game.CanPress("defence"));
}

TEST_CASE("gear is used as fast as the player taps, whatever the count on its button says") {
    Shipyard game;
    int left = 5;
    const auto put = [&] { game.screen->UpdateParts({{"defence", left}}); };
    // The handler updates the dock in the middle of the tap's own event, as a real owner of the
    // count would.
    game.screen->Dock().onUsePart.Add(game, [&](const auto&) {
        --left;
        put();
    });
    put();
    game.Refresh(game.fleet[0]);
    // No waiting is asked for between the taps, so one lost to a button that is still refreshing
    // would leave more than 2 of the 5.
    for (int tap = 0; tap < 3; ++tap)
        game.Click(game.At("Dock/defence"));
    CHECK(left == 2);
}

TEST_CASE("the first upgrade is led by its tips, and costs the bench's gold") {
    HeadlessGame game;
    game.step = 0.05;
    The<Scene>().Load("TestUpgradeShipRender");
    const auto comesToShow = [&](const char* tip) {
        // A tip's node may not exist yet, so each poll looks it up again before asking whether it
        // is shown.
        return game.Until(
            [&] { return The<Scene>().Find(tip) && The<Scene>().Find(tip)->Get<Tip>()->IsShown(); });
    };
    game.Press("Start Tutorial");
    CHECK(comesToShow("UsePartShip"));
    game.Press("attack");
    CHECK(comesToShow("MorePartShip"));
    game.Press("attack");
    CHECK(comesToShow("SetupDetailToShip"));
    game.Press("Buy");
    CHECK(comesToShow("UpgradedShip"));
    CHECK(comesToShow("CanEnterLeaderboad"));
    CHECK(TextFaults().empty());
    // One purchase has been made at this point, so the ship's rank reads 1.
    CHECK(The<Scene>().Find("shun")->GetInChildren<ShipSlotSettings>()->rank->Text() == "1");

    game.Click(The<Scene>().Find("Skip"));
    // Taps gear until the slot is full. The limit of 10 makes a broken screen fail the test
    // instead of looping forever.
    for (int part = 0; part < 10 && !game.CanPress("Buy"); ++part)
        game.Press("attack");
    // The first upgrade has used up the bench's gold, so this one has to open the screen about
    // money.
    game.Press("Buy");
    CHECK(The<Scene>().Get<NoMoneyScreenSettings>());
}

TEST_CASE("the shown values are those of the battle, in the units of their rows") {
    HeadlessGame game;
    // A copy, so the values set below do not reach other tests. The raft and the remtoksmall keep
    // their standard values, and the raft's 6 therefore depends on the table.
    auto ships = ShipTable::Standard().ships;
    ships.shun.baseRank = 0;
    ships.shun.healthData.maxAmount = 100;
    ships.shun.engineData.speedMove = 0.5f;
    ships.shun.engineData.speedRotate = 8;
    ships.shun.capturerData.disasterData.damage = 10;
    ships.shun.capturerData.intervalDisaster = 4;
    ships.ram.bombData.radius = 1;
    ships.linkor.towerData.crewTowerData.degreeRotatatePerSecond = 20;
    CHECK(ShipValues::Shown("shun", ships, "defence", 1) == 218);
    CHECK(ShipValues::Shown("shun", ships, "speed", 2) == 56);
    CHECK(ShipValues::Shown("shun", ships, "rotate", 1) == 12);
    CHECK(ShipValues::Shown("shun", ships, "captured", 0) == 5);
    CHECK(ShipValues::Shown("ram", ships, "explosion", 10) == 319);
    CHECK(ShipValues::Shown("linkor", ships, "rotate", 4) == 21);
    CHECK(ShipValues::Shown("remtoksmall", ships, "captured", 0) > 0);
    CHECK(ShipValues::Shown("raft", ships, "speed", 2) == 6);

    using Texts = std::pair<std::string, std::string>;
    // A decimal appears only where whole numbers would hide the step: 60 and 60.24 would both read
    // 60, while 60.4 and 60.6 already differ as 60 and 61.
    CHECK(ShipValues::Step(60, 60.24f) == Texts("60.0", "60.2"));
    CHECK(ShipValues::Step(60.4f, 60.6f) == Texts("60", "61"));
}

TEST_CASE("a ship's card takes the place of its lock, and marks what is done and what can be raised") {
    HeadlessGame game;
    const auto list =
        Make<ShipShortInfo>(game.Spawn("naval/ListShips", game.Spawn("naval/bench/Stage")->Find("Canvas")));
    const auto& rules = PartShipUtils::Instance();
    const auto cards = list->Root()->Find("List/Content");
    auto ship = ShipAt("kamikaze");
    // Defence is at its highest rank, so it must read as done in spite of the 99 parts in stock.
    ship.defence = Slot{rules.MaxRankForSlot("defence")};
    // Speed and rotate both lack one part, but only speed has a spare one. That is why just speed
    // gets the "Up" mark.
    ship.speed = ship.rotate = Slot{0, rules.MaxPartsForRank("kamikaze", "speed", 1) - 1};
    std::string opened;
    // The same ship is added twice locked and twice unlocked. One card must remain, and a press
    // must call back once, not once for each time it was added.
    for (const bool unlock : {false, false, true, true})
        list->Add(ship, unlock, ShipTable::Standard().ships, {{"defence", 99}, {"speed", 1}},
                  [&](const std::string& id) { opened += id; });

    CHECK(ActiveChildren(cards) == "kamikaze ");
    const auto values = cards->Find("kamikaze/About/Values");
    CHECK(ActiveChildren(values) == "Explosion Defence Speed Rotate ");
    CHECK(ActiveChildren(values->Find("Defence")) == "Icon Amount Done ");
    CHECK(ActiveChildren(values->Find("Speed")) == "Icon Amount Up ");
    CHECK(ActiveChildren(values->Find("Rotate")) == "Icon Amount ");
    game.Press("kamikaze");
    CHECK(opened == "kamikaze");

    // The language changes while the card is on the screen, so its name has to follow without
    // being added again. Numbers follow too, with a decimal comma.
    The<Localization>().SetLanguage("Russian");
    CHECK(cards->Find("kamikaze")->Get<ShipShortInfoRender>()->nameShip->Text() == "БРАНДЕР");
    CHECK(ShipValues::Step(1.2f, 1.3f) == std::pair<std::string, std::string>("1,2", "1,3"));
}

TEST_CASE("before a battle a ship is swapped through the server, where the player has another of its class") {
    LocalGame local;
    const auto stage = local.Spawn("naval/bench/Stage");
    stage->GetInChildren<Store>()->screens = {
        {"ChangeAttackShip", The<Templates>().Get("naval/ChangeAttackShip")}};
    // The linkor has rank 2 in each of its five slots, which agrees with the 10 on its card below.
    local.me->Fleet.units.Units = {ShipAt("shun"), ShipAt("kamikaze"), ShipAt("frig"), ShipAt("linkor", {2})};
    local.me->AttackShips = {"shun", "kamikaze", "frig"};
    const auto game = Make<Game>();
    game->Store = The<GameData>().Store();
    game->User = Make<User>();
    game->User->Info = local.me;
    // The server now belongs to the game, so local.server must not be used after this.
    game->Server = std::move(local.server);
    const auto fight = std::make_shared<FightInfo>();
    // Each side gets its own copy, so giving the enemy a single ship leaves the player's three
    // alone.
    fight->Player1 = std::make_shared<CommanderInfo>(*local.me);
    fight->Player2 = std::make_shared<CommanderInfo>(*local.me);
    fight->Player2->AttackShips = {"Shun"};

    const auto before = Make<PreBattleAttackShips>(game, fight, 0.4f);
    const auto task = before->Activate();
    local.Seconds(0.5);
    const Ref<Node> screen = The<Scene>().Get<PreBattleAttackShipsRenderSettings>()->GetNode();
    CHECK(ActiveChildren(screen->Find("Enemy")) == "1 ");
    // One of the three ships has a replacement in the fleet, so there is no second button to
    // press.
    CHECK_FALSE(local.CanPress("Change#2"));
    local.Press("Change");
    local.Frames(3);
    // The linkor takes the frig's place in the third position, and the other two ships stay where
    // they were.
    CHECK(fight->Player1->AttackShips == FleetData::Ships{"shun", "kamikaze", "linkor"});
    CHECK(TextAt(screen, "Own/3/Name") == "BATTLESHIP");
    CHECK(TextAt(screen, "Own/3/Card/Rank/Label") == "10");

    local.Press("Fight!");
    // The 0.4 seconds given to PreBattleAttackShips lie between the two checks, at 0.25 and 0.5.
    // The screen has to be gone at the first, and the task may finish only by the second.
    local.Seconds(0.25);
    CHECK_FALSE(screen);
    CHECK_FALSE(task->Finished());
    local.Seconds(0.25);
    CHECK(task->Finished());
}

TEST_CASE("a movement of the finger is one swipe") {
    using enum MiniGestureRecognizer::SwipeDirection;
    HeadlessGame game;
    std::vector<MiniGestureRecognizer::SwipeDirection> swipes;
    Node::Create("Gestures")->Add<MiniGestureRecognizer>()->Swipe.Add(game, [&](auto way) {
        swipes.push_back(way);
    });
    // The larger distance decides: 400 to the left against 100 up counts as Left. The second drag
    // goes 100 to the right and 600 up, so it is Up, as y grows downwards.
    game.Drag({500, 900}, {100, 800});
    game.Frames(2);
    game.Drag({500, 900}, {600, 300});
    // Exactly two entries also prove that a long drag does not report its direction again on the
    // way.
    CHECK(swipes == std::vector{Left, Up});
}
