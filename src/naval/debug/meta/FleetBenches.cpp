/*
 * Opens the windows around the fleet with made-up ships, parts and gold, and plays the part of the
 * game behind them. The screens report a press through an event; the bench then changes its own
 * lists and hands them back to be drawn. Each screen is made in `Start`, or one frame later for
 * the list of ships, and is owned by its bench.
 */
#include "app/config/RemoteConfig.h"
#include "debug/TestConfig.h"
#include "engine/core/Find.h"
#include "engine/overlay/DebugPanel.h"
#include "naval/debug/combat/UpgradeData.h"
#include "naval/meta/fleet/PreBattleAttackShipsRender.h"
#include "naval/meta/fleet/RewardBox.h"
#include "naval/meta/fleet/ShipShortInfo.h"
#include "naval/meta/fleet/UpgradeShipRender.h"
#include "naval/ships/factory/ShipTable.h"
#include "naval/ships/growth/PartShipUtils.h"

namespace Tessaron {
namespace {

using BenchShip = GroupUnitInfo::Unit;
using BenchSlot = GroupUnitInfo::Slot;

// Copies one slot into all five places, so `{2, 2}` gives a ship whose five parts are equal.
BenchShip ShipWithSlots(std::string kind, int expUnblock, BenchSlot slot) {
    return {std::move(kind), expUnblock, slot, slot, slot, slot, slot};
}

} // namespace

/// The dialog for too little gold.
class TestNoMoney : public DebugPanel {
public:
    Required<Node> prefab;

    void Fields(FieldVisitor& v) override;

    void Start() override {
        screen = Make<NoMoneyScreen>(prefab);
        screen->Open(true, 600, {});
    }

    void OnOverlay(Overlay& overlay) override {
        if (overlay.Button("Re open") && screen)
            screen->Open(true, 1000, {});
    }

private:
    Owned<NoMoneyScreen> screen;
};
COMPONENT(TestNoMoney, prefab)

/// The fleet screen, on which a change takes three seconds and costs gold.
class TestPreBattleAttackShips : public Component {
public:
    Required<Node> prefab;
    std::vector<UpgradeData> ships;
    FleetData::Ships shipsP1;
    int money = 100;

    void Fields(FieldVisitor& v) override;

    void Start() override {
        GroupUnitInfo fleet;
        for (const auto& ship : ships)
            fleet.Units.push_back(ship.ToUnit());
        // The second draw starts from the result of the first, so these two lines can't change
        // places.
        shipsP1 = FleetData::RandomShips(shipsP1);
        shipsP2 = FleetData::RandomShips(shipsP1);
        screen = Make<PreBattleAttackShipsRender>(prefab, shipsP1, shipsP2, fleet, fleet);
        // Each press starts a routine of its own, so changes at different places can overlap.
        screen->onPressChange.Add(*this, [this](int place, const std::string&) { Run(Change(place)); });
        screen->Open();
    }

private:
    Routine Change(int place) {
        constexpr int price = 50;
        // With the default 100 gold, the first change leaves 50, which still pays for a second.
        // That one leaves 0, and the screen then tells of the lack of gold.
        if (money < price)
            co_return;
        // The gold is taken before the wait, so a change started at another place meanwhile counts
        // only what is left.
        money -= price;
        screen->EnableButtonChange(place, false);
        co_await GameSeconds(3);
        // The screen may have been closed during the three seconds; the change is then dropped.
        if (!screen->IsOpen())
            co_return;
        // Places count from 1 and the ships from 0: place 1 takes over the first ship of the
        // second draw.
        shipsP1.at(place - 1) = shipsP2.at(place - 1);
        screen->Change(shipsP1);
        money >= price ? screen->EnableButtonChange(place, true) : screen->NoMoney();
    }

    FleetData::Ships shipsP2;
    Owned<PreBattleAttackShipsRender> screen;
};
COMPONENT(TestPreBattleAttackShips, prefab, ships, shipsP1, money)

/// The list of ships, with two full cards and a locked one.
class TestShipShortInfoPanel : public Component {
public:
    Required<Node> go;

    void Fields(FieldVisitor& v) override;

    void Start() override {
        Timer::InFrames(*this, 1, [this] { Fill(); });
    }

private:
    void Fill() {
        const BenchShip shun{
            "shun", 0, BenchSlot{20, 4}, BenchSlot{3, 2}, BenchSlot{1, 6}, BenchSlot{5, 4}, BenchSlot{4, 4}};
        const BenchShip frig{
            "frig", 0, BenchSlot{1, 2}, BenchSlot{2, 2}, BenchSlot{1, 6}, BenchSlot{2, 2}, BenchSlot{4, 4}};
        // Shares the slots of `frig` and differs in its id and its 400 experience. That makes
        // `expUnblock == 0` false below, which gives the locked card.
        BenchShip kamikaze = frig;
        kamikaze.id = "kamikaze";
        kamikaze.expUnblock = 400;
        const std::vector<PartShipData> parts{
            {"attack", 5}, {"defence", 1}, {"captured", 3}, {"rotate", 2}, {"speed", 3}};

        list = Make<ShipShortInfo>(go);
        for (const auto& ship : {shun, frig, kamikaze})
            list->Add(ship, ship.expUnblock == 0, ShipTable::Standard().ships, parts,
                      [](const std::string& id) { Console::Info("{}", id); });
    }

    Owned<ShipShortInfo> list;
};
COMPONENT(TestShipShortInfoPanel, go)

/// The ship page over a made-up fleet, without a server.
class TestUpgradeShipRender : public DebugPanel {
public:
    Required<Node> prefab;
    int amountGold = 200;

    void Fields(FieldVisitor& v) override;

    void Start() override {
        InstallLobbyTestConfig();
        // This is a copy, so the four kinds added to it are known to the screen but stay out of
        // the fleet. `Refresh` goes through the fleet's own four ships only.
        auto allKinds = fleet.Units;
        allKinds.insert(allKinds.end(),
                        {{"pyro", 2000}, {"occupier", 4000}, {"remtoksmall", 6000}, {"boarding", 7000}});

        screen = Make<UpgradeShipRender>(prefab, fleet.Units, allKinds);
        screen->onSetupPart.Add(
            *this, [this](const std::string& kind, const std::string& tag) { BuyRank(kind, tag); });
        screen->Dock().onUsePart.Add(*this, [this](const std::string& id) { UsePart(id); });
        // The first filling comes after the screen is made; later ones follow each rank bought and
        // each part used.
        Refresh();
    }

    void OnOverlay(Overlay& overlay) override {
        if (overlay.Button("RewardBox Rank 0"))
            LogCount(RewardBox(RewardBox::Wooden, 1));
        if (overlay.Button("RewardBox Rank 1")) {
            const int rank = RewardBox::GetRank(40);
            Console::Info("{}", rank);
            LogCount(RewardBox(RewardBox::Metal, rank));
        }
        if (overlay.Button("Start Tutorial") && screen)
            screen->StartTutorial(ShipWithSlots("shun", 0, {}));
    }

private:
    // Adds up the pieces over all stacks: stacks of 3 and 4 log 7.
    static void LogCount(const RewardBox& box) {
        int sum = 0;
        for (const auto& stack : box.parts)
            sum += stack.Count;
        Console::Info("{}", sum);
    }

    // Draws the parts and slots anew from the bench's lists, which the buying and using methods
    // change first.
    void Refresh() {
        screen->UpdateParts(parts);
        for (const auto& ship : fleet.Units)
            screen->UpgradeSlots(ship, ShipTable::Standard().ships);
    }

    void BuyRank(const std::string& kind, const std::string& tag) {
        constexpr int price = 200;
        // The default 200 gold pays for one rank and leaves 0, so the next attempt opens the
        // dialog and returns before any rank is raised.
        if (amountGold <= 0)
            return screen->NoMoney().Open(false, RemoteConfig::Int("RewardAdsGoldAmount_int"), {});
        // `UpRank` works on the ship in `fleet`, and its result goes on to the screen.
        screen->SetupDetailToShip(kind, tag, PartShipUtils::Instance().UpRank(fleet.Find(kind), tag));
        amountGold -= price;
        Refresh();
    }

    void UsePart(const std::string& id) {
        // Both the stack of parts and the ship on show are handed over from the bench's own lists,
        // so the refresh below shows what was used. A count of 0 skips the effect on the screen.
        const int count = PartShipUtils::Instance().SetupPart2(FindBy(parts, &PartShipData::ID, id),
                                                               *fleet.Find(screen->GetCurrentKindShip()));
        Console::Info("{}", count);
        if (count > 0)
            screen->RenderUsePart(id);
        Refresh();
    }

    GroupUnitInfo fleet{{ShipWithSlots("shun", 0, {}), ShipWithSlots("frig", 50, {2, 2}),
                         ShipWithSlots("kamikaze", 1, {2, 2}), ShipWithSlots("linkor", 1000, {2, 2})}};
    // The 40 of "attack" are the stock that the first use lowers to 39.
    std::vector<PartShipData> parts{{"attack", 40}, {"defence", 10}, {"rotate", 10},
                                    {"speed", 10},  {"captured", 4}, {"explosion", 4}};
    Owned<UpgradeShipRender> screen;
};
COMPONENT(TestUpgradeShipRender, prefab, amountGold)

} // namespace Tessaron
