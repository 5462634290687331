#include "app/user/User.h"
#include "battle/mode/StateOrvikBattle.h"
#include "debug/OrQuit.h"
#include "debug/battle/ScriptedCommander.h"
#include "debug/lobby/LobbyPlayer.h"
#include "engine/core/Loop.h"
#include "engine/input/Watchdog.h"
#include "lobby/StateOrvikLobby.h"
#include "lobby/hexmap/HexMapLoader.h"
#include "platform/Console.h"
#include "settlement/state/SettlementManager.h"
#include "start/StartGame.h"

/// Plays the real game with a new player to the end of the campaign, and prints a line for each level. All of
/// it goes through the pointer, and every battle is fought out.
class WholeCampaign : public Component {
public:
    Required<StartGame> start;
    ScriptedCommander::Habits habits;
    bool looksAtArmies = true; ///< On the map, before he attacks.
    int lastLevel = Orvik::Hexmap::HexMapLoader::LastLevel();
    /// A level that takes more is a wall, and ends the run with an error.
    int mostBattlesOfALevel = 60;

    void Fields(FieldVisitor& v) override;

    void Start() override { Run(OrQuit(Play())); }
    void Update() override {
        if (Lobby())
            army.See(Me().TotalArmySize);
    }

private:
    /// The soldiers in the course of a level, from the first look at them on.
    struct Army {
        int begin = 0, lowest = 0, now = 0, recruits = 0;

        void See(int soldiers) {
            if (!begin)
                begin = lowest = now = soldiers;
            recruits += std::max(soldiers - now, 0);
            lowest = std::min(lowest, soldiers);
            now = soldiers;
        }
    };

    /// Longer than a battle with its windows, and than a visit to the village.
    static constexpr double patience = 600;
    /// Of the army that he came with. With a little more than a third he keeps a third.
    static constexpr double shareInReserve = 0.35;

    CommanderInfo& Me() const { return start->GetGame()->User->Profile(); }
    Ref<StateOrvikLobby> Lobby() const { return start->StateIfIn<StateOrvikLobby>(); }

    Routine Play() {
        watchdog = Make<Watchdog>(patience);
        while (!Lobby()) {
            co_await UnscaledSeconds(1);
            co_await LobbyPlayer::PressAny({"Accept"});
        }
        for (int level = 1; level <= lastLevel; ++level) {
            co_await PlayLevel(level);
            if (Me().CurrentLevelHexmap <= level) {
                Console::Error("Level {} is not won after {} battles.", level, mostBattlesOfALevel);
                co_return The<Loop>().Quit();
            }
        }
        const auto* lost =
            FindIf(TroopKind::All(), [this](const auto& kind) { return !Me().Fleet.units.Find(kind.id); });
        if (lost && lastLevel == Orvik::Hexmap::HexMapLoader::LastLevel())
            Console::Error("The last level is won, and \"{}\" was never found.", lost->id);
        else
            fmt::print("campaign: won\n");
        The<Loop>().Quit();
    }

    Routine PlayLevel(int level) {
        const auto before = Me().Stats;
        army = {};
        const float began = The<Clock>().UnscaledTime();
        const auto battles = [&] { return Me().Stats.FightsFinish - before.FightsFinish; };
        double inLobby = 0, villageFull = 0;
        int wood = 0;
        while (Me().CurrentLevelHexmap <= level && battles() < mostBattlesOfALevel) {
            if (const auto battle = start->StateIfIn<StateOrvikBattle>()) {
                player.reset();
                watchdog->Feed(fmt::format("battle {} of level {}", battles() + 1, level));
                const auto commander = Make<ScriptedCommander>(habits);
                co_await commander->PlayRound(battle);
                Console::Info("Battle {} of level {}: {}, army {}", battles(), level,
                              EnumName(start->GetGame()->User->lastFight->verdict), Me().TotalArmySize);
                watchdog->Feed(fmt::format("the lobby after battle {} of level {}", battles(), level));
            }
            if (!player)
                player = Make<LobbyPlayer>(Lobby());
            if (looksAtArmies)
                player->reserve = int(army.begin * shareInReserve);
            const double stepBegan = The<Clock>().UnscaledTime();
            const int recruits = army.recruits;
            co_await player->Step();
            // It can take him several visits to the village to replace a lost army.
            if (army.recruits > recruits)
                watchdog->Feed(fmt::format("{} recruits on level {}", army.recruits, level));
            const auto village = The<Scene>().Get<SettlementManager>(Among::All);
            if (!village || !village->IsInitialized)
                continue;
            const double took = The<Clock>().UnscaledTime() - stepBegan;
            inLobby += took;
            villageFull += village->IsFull() ? took : 0;
            wood = village->State->woodStorage->currentWood;
        }
        fmt::print("level {}: {} battles, {} won, {:.0f} minutes, army {} > {} > {}, recruits {}, gold {}, "
                   "wood {}, village full {:.0f} %\n",
                   level, battles(), Me().Stats.FightsWin - before.FightsWin,
                   (The<Clock>().UnscaledTime() - began) / 60, army.begin, army.lowest, army.now,
                   army.recruits, Me().MoneyPoint, wood, 100 * villageFull / std::max(inLobby, 1.0));
    }

    Owned<Watchdog> watchdog;
    Owned<LobbyPlayer> player;
    Army army;
};

COMPONENT(WholeCampaign, start, habits, looksAtArmies, lastLevel, mostBattlesOfALevel)
