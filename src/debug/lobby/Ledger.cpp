#include "app/user/User.h"
#include "battle/mode/StateOrvikBattle.h"
#include "engine/Relaunch.h"
#include "engine/core/Loop.h"
#include "engine/scene/Scene.h"
#include "lobby/LobbyVisit.h"
#include "lobby/StateOrvikLobby.h"
#include "platform/storage/DiskFiles.h"
#include "player/GameData.h"
#include "player/cards/GachaUser.h"
#include "player/local/FakeServerAPI.h"
#include "settlement/state/SettlementManager.h"
#include "start/StartGame.h"

#include <csignal>
#include <cstdio>

/// Prints "ledger SECONDS WHAT AMOUNT" whenever something that the player has is first seen or has changed. A
/// line is out before its frame is saved, so whoever kills the program knows all that the saves can hold. The
/// lines of one moment belong together: the saves may hold no mixture of two.
///
/// A line "moment WHAT SECONDS" follows where something was paid and where a battle begins:
/// a kill just after that is worth a try.
///
/// It kills a program with saves on the disk when its `--seconds` are up: a kill that any machine repeats.
class Ledger : public Component {
public:
    Required<StartGame> start;

    void Fields(FieldVisitor& v) override;

    void Start() override {
        The<Loop>().On(Phase::EndOfFrame).Add(*this, [this] {
            WriteFrame();
            if (IsKillDue())
                std::raise(SIGKILL);
        });
    }

private:
    /// What the player pays with.
    static constexpr std::array<std::string_view, 6> prices{"gold",   "wood",  "bread",
                                                            "energy", "cards", "parts"};

    static bool IsKillDue() {
        const auto end = The<Relaunch>().secondsLeft;
        return end && The<Clock>().Reached(Clock::Kind::Unscaled, *end) &&
               dynamic_cast<DiskFiles*>(&The<Files>());
    }

    void WriteFrame() {
        const auto game = start->GetGame();
        if (!game || !game->User || !game->User->IsLoaded())
            return;
        // As it will be saved: the map's armies are counted only then.
        if (const auto server = game->Server.As<FakeServerAPI>())
            server->FlushSave();
        Write("second", static_cast<int>(The<Clock>().UnscaledTime()));
        WriteRecord(game->User->Profile());
        if (const auto cards = The<GameData>().Objects.Get<GachaUser>())
            WriteCards(*cards);
        const auto battle = start->StateIfIn<StateOrvikBattle>();
        Write("fighting", battle && battle->IsFighting());
        if (const auto state = start->StateIfIn<StateOrvikLobby>()) {
            const auto lobby = state->Visit();
            if (const auto map = lobby->Map(); map && map->currentHexMapState && !lobby->IsChangingLevel())
                WriteMap(*map, game->User->Profile().CurrentLevelHexmap);
            if (!lobby->IsLoading())
                Write("lobby", 1);
        }
        // The first look comes before the village wakes and is credited with the time that it slept.
        if (const auto manager = The<Scene>().Get<SettlementManager>();
            manager && (manager->IsInitialized || !village)) {
            village = manager->GetState({game->User->Info.Get(), nullptr});
            mostPeople = manager->maxPopulation;
        }
        if (village)
            WriteVillage();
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
        Write("builds", me.Stats.BazaUpgradesStart);
        Write("boosts", me.Stats.BazaUpgradesUseBoost);
        int parts = 0, ranks = 0;
        for (const auto& stack : me.PartsShip)
            parts += stack.Count;
        for (const auto& troop : me.Fleet.units.Units)
            ranks += troop.TotalRank();
        Write("parts", parts);
        Write("ranks", ranks);
    }

    void WriteCards(GachaUser& inventory) {
        Write("energy", inventory.Energy());
        Write("keys", inventory.GetCardCount("gateKey"));
        int cards = 0, heroLevels = 0;
        for (const auto& [id, count] : inventory.Cards)
            cards += count;
        for (const auto& hero : inventory.Heroes().List)
            heroLevels += hero->Level;
        Write("cards", cards);
        Write("heroLevels", heroLevels);
    }

    void WriteMap(const Hexmap::HexMapManager& map, int level) {
        const auto& state = *map.currentHexMapState;
        Write(fmt::format("cellsOfLevel{}", level),
              std::ranges::count(state.hexCells, Hexmap::HexOwner::Blue, &Hexmap::HexCellState::owner));
        Write("soldiers", state.SoldiersOf(Hexmap::HexOwner::Blue));
        Write("battles", std::ssize(map.battles->All()));
    }

    void WriteVillage() {
        Write("growth", village->Growth());
        Write("people", std::min(village->currentPopulation + village->entering, mostPeople));
        Write("recruits", village->castle->recruiting);
        Write("bread", village->breadStorage->currentBread);
        Write("wood", village->woodStorage->currentWood);
        Write("inWorkshops", village->field->currentGrain + village->mill->currentGrain +
                                 village->mill->currentBread + village->cutblock->currentWood);
    }

    void Write(const std::string& what, int64_t amount) {
        const auto [entry, isNew] = amounts.try_emplace(what, amount);
        const int64_t before = std::exchange(entry->second, amount);
        if (before == amount && !isNew)
            return;
        fmt::print("ledger {:.2f} {} {}\n", The<Clock>().UnscaledTime(), what, amount);
        if (!isNew && (what == "fighting" ? amount > 0 : amount < before && Holds(prices, what)))
            fmt::print("moment {} {:.2f}\n", what, The<Clock>().UnscaledTime());
    }

    std::map<std::string, int64_t> amounts;
    /// Kept beyond the village's last frame, in which it may still change.
    std::shared_ptr<SettlementManagerState> village;
    int mostPeople = 0;
};

COMPONENT(Ledger, start)
