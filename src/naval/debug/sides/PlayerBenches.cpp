/*
 * Puts up sides of a naval battle from tuned data, under buttons. The shared base turns the tuning
 * into the data of a player and makes players from it; one bench tries the counters and the bar of
 * ships piece by piece or makes a whole player, the other sets a bot on a player. The bar draws on
 * a counter, and the bot on a player, so those are made first.
 */
#include "app/store/Tuning.h"
#include "debug/battle/SideBench.h"
#include "debug/console/Watch.h"
#include "engine/scene/Templates.h"
#include "foundation/ui/forms/Form.h"
#include "naval/combat/TessaronModeData.h"
#include "naval/combat/bot/BattlePlayerAI.h"
#include "naval/combat/player/BattlePlayer.h"

namespace Tessaron {

/// A bench of one side with ships.
class ShipSideBench : public SideBench {
public:
    /// Has the ships, their prices, the side's people and the bot's strategy.
    Tuning<TessaronModeData> data{"tuning/modeData.json"};

    void Fields(FieldVisitor& v) override {
        SideBench::Fields(v);
        v.All("data", data);
    }

protected:
    // Overwrites fields of a copy, so the tuned player keeps its own values. Ships and prices come
    // from the tuning, the side from the caller.
    BattlePlayerData PlayerData(Side side) const {
        BattlePlayerData playerData = data->player;
        playerData.kindShips = kindShipsAviable;
        playerData.side = side;
        playerData.builderData.sourceData = data->ships;
        playerData.priceShips = data->priceShips;
        return playerData;
    }

    Owned<BattlePlayer> MakePlayer(Side side) {
        return Make<BattlePlayer>(Instantiate(playerModel, GetNode()), PlayerData(side), this, playerExp,
                                  false);
    }
};

/// Puts up the player's side: piece by piece from its counters and its bar of ships, or as a whole.
class TestPlayer : public ShipSideBench {
public:
    Required<Node> peopleCounterModel1, peopleCounterModel2;
    /// The template of the bar.
    Required<Node> builderShipModel;

    void Fields(FieldVisitor& v) override;
    // The counters must exist before the first press, as the buttons use them and BuildBar hands
    // the first one to the bar.
    void Start() override {
        counter = Make<PeopleCounter>(peopleCounterModel1, data->player.counterPeopleData, Side::First);
        counter2 = Make<PeopleCounter>(peopleCounterModel2, data->player.counterPeopleData, Side::Second);
    }
    void OnOverlay(Overlay& overlay) override {
        if (overlay.Button("Test Builder"))
            BuildBar();
        if (overlay.Button("Avctivate Counter")) {
            counter->Activate();
            counter2->Activate();
        }
        if (overlay.Button("Counter Side1 up 5"))
            counter->Counter.Increase(5);
        if (overlay.Button("Counter Side1 down 15"))
            counter->Counter.Decrease(15);
        if (overlay.Button("Add Shun"))
            AddCard(ShipKind::shun, 100);
        // The test presses this with 140 people on the counter, so a cost of 200 marks the card as
        // too dear.
        if (overlay.Button("Add Kamikaze"))
            AddCard(ShipKind::kamikaze, 200);
        if (overlay.Button("Add Frig"))
            AddCard(ShipKind::frig, 200);
        // The label ends in a space, and the test presses it by that exact text.
        if (overlay.Button("Test Player ")) {
            // Another press makes a new player from a fresh copy of the template, and then lets go
            // of the one before.
            player1User = MakePlayer(Side::First);
            player1User->Activate();
        }
    }

private:
    // Another press replaces the bar, and the cards added by hand go with the old one.
    void BuildBar() {
        const ShipsBuiderData builderData = PlayerData(Side::First).builderData;
        shipBuilder = Make<ShipsBuider>(Form::Create(builderShipModel, builderData.canvasName), builderData,
                                        counter, Side::First);
        shipBuilder->Activate();
    }

    void AddCard(std::string_view kind, int cost) {
        // A card needs a bar to go into, so before "Test Builder" the press does nothing.
        if (!shipBuilder)
            return;
        shipBuilder->AddShip(std::string(kind), cost);
        shipBuilder->Activate();
    }

    Owned<PeopleCounter> counter, counter2;
    // Declared after the counters, so it is destroyed before the counter it was given.
    Owned<ShipsBuider> shipBuilder;
    Owned<BattlePlayer> player1User;
};
COMPONENT_AFTER(TestPlayer, ShipSideBench, peopleCounterModel1, peopleCounterModel2, builderShipModel)

/// Puts up the enemy's side alone, and lets the bot play it.
class TestPlayerWithAI : public ShipSideBench {
public:
    void Start() override {
        The<Helpers::Watcher::Watch>().enable = true;
        player2User = MakePlayer(Side::Second);
        ai = Make<BattlePlayerAI>(data->ai, player2User);
    }
    // The bot waits for the button, so the test can first check that no ship is afloat.
    void OnOverlay(Overlay& overlay) override {
        if (overlay.Button("Start ai"))
            ai->Start();
    }

private:
    Owned<BattlePlayer> player2User;
    // Declared after the player, so the bot is destroyed first.
    Owned<BattlePlayerAI> ai;
};
REGISTER_COMPONENT(TestPlayerWithAI);

} // namespace Tessaron
