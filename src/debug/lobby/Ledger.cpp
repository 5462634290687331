#include "app/start/StartGame.h"
#include "app/user/User.h"
#include "engine/core/Loop.h"
#include "engine/scene/Scene.h"
#include "lobby/StateOrvikLobby.h"
#include "lobby/hexmap/HexMapManager.h"
#include "settlement/state/SettlementManager.h"

#include <cstdio>

/// Prints "ledger SECONDS WHAT AMOUNT" whenever something that the player has is first seen or has changed. A
/// line is out before its frame is saved, so whoever kills the program knows all that the saves can hold.
class Ledger : public Component {
public:
    Required<StartGame> start;

    void Fields(FieldVisitor& v) override;

    void Start() override {
        The<Loop>().On(Phase::EndOfFrame).Add(*this, [this] { WriteFrame(); });
    }

private:
    void WriteFrame() {
        const auto game = start->GetGame();
        if (!game || !game->User || !game->User->IsLoaded())
            return;
        Write("second", static_cast<int>(The<Clock>().UnscaledTime()));
        WriteRecord(game->User->Profile());
        if (const auto lobby = start->StateIfIn<StateOrvikLobby>()) {
            if (const auto map = lobby->Map(); map && map->currentHexMapState && !lobby->IsChangingLevel())
                WriteMap(*map->currentHexMapState);
            if (!lobby->IsLoading())
                Write("lobby", 1);
        }
        if (const auto village = The<Scene>().Get<SettlementManager>(); village && village->IsInitialized)
            WriteVillage(*village->State);
        std::fflush(stdout);
    }

    void WriteRecord(CommanderInfo& me) {
        Write("gold", me.MoneyPoint);
        Write("flags", me.Experience);
        Write("wins", me.Stats.FightsWin);
        Write("mapWins", me.Stats.HexMapWinBattle);
        Write("level", me.CurrentLevelHexmap);
        Write("army", me.TotalArmySize);
        Write("troops", std::ssize(me.Fleet.units.Units));
        Write("buildings", std::ssize(me.Baza.Structures));
        int parts = 0, ranks = 0;
        for (const auto& stack : me.PartsShip)
            parts += stack.Count;
        for (const auto& troop : me.Fleet.units.Units)
            for (const auto& slot : {troop.attackSide, troop.defence, troop.speed, troop.rotate,
                                     troop.capture, troop.armor, troop.reload})
                ranks += slot ? slot->currentRank : 0;
        Write("parts", parts);
        Write("ranks", ranks);
    }

    void WriteMap(const Hexmap::HexMapState& map) {
        Write("cells",
              std::ranges::count(map.hexCells, Hexmap::HexOwner::Blue, &Hexmap::HexCellState::owner));
        Write("soldiers", map.SoldiersOf(Hexmap::HexOwner::Blue));
    }

    void WriteVillage(const SettlementManagerState& village) {
        Write("growth", village.Growth());
        Write("people", village.currentPopulation);
    }

    void Write(const std::string& what, int64_t amount) {
        const auto [entry, isNew] = amounts.try_emplace(what, amount);
        if (std::exchange(entry->second, amount) != amount || isNew)
            fmt::print("ledger {:.2f} {} {}\n", The<Clock>().UnscaledTime(), what, amount);
    }

    std::map<std::string, int64_t> amounts;
};

COMPONENT(Ledger, start)
