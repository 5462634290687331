#pragma once

#include "battle/mode/StateOrvikBattle.h"
#include "engine/input/ScriptedFinger.h"
#include "lobby/LobbyVisit.h"
#include "lobby/StateOrvikLobby.h"
#include "platform/storage/Settings.h"
#include "screens/tips/Dialogue.h"
#include "testing/WholeGame.h"

/// The whole game, in its lobby. `testing/MapGame.h` tells how the first map begins.
class LobbyGame : public WholeGame {
public:
    using Change = std::function<void(CommanderInfo&)>;

    /// `change` is made to the record before the lobby reads it.
    explicit LobbyGame(const Change& change = {}) {
        step = 0.1;
        Enter(change);
        FinishLoading();
    }

    /// Past the tutorial, with all tabs open, and too rich for an offer.
    static void Seasoned(CommanderInfo& me) {
        me.Stats.FightsWin = me.Stats.FightsFinish = me.Stats.HexMapWinBattle = 9;
        me.MoneyPoint = 5000;
    }

    /// Starts the game, and stops before the lobby's first step.
    void Enter(const Change& change = {}) {
        StartToLobby();
        if (change)
            change(Me());
    }

    /// Confirms the new walls on the way.
    void FinishLoading() {
        Confirm([this] { return IsIn<StateOrvikLobby>() && !Lobby().IsLoading(); }, {"Ok"});
    }

    void Reopen() {
        Restart();
        Enter();
        FinishLoading();
    }

    LobbyVisit& Lobby() const {
        return *GetGame()->StateControllerGame.State().As<StateOrvikLobby>()->Visit();
    }
    Hexmap::HexMapManager& Map() const { return *Lobby().Map(); }
    Hexmap::HexCellState& Cell(int id) const { return Map().Cells().at(id)->State(); }
    auto Battles() const { return Map().battles->All(); }

    void DragArmy(int from, int to) { Drag(Map().Cells()[from]->GetNode(), Map().Cells()[to]->GetNode()); }

    /// Once an attack is under way: waits for the battle, and ends it. Its windows are still to come.
    void Fight(Verdict verdict) {
        const auto battle = [this] { return GetGame()->StateControllerGame.State().As<StateOrvikBattle>(); };
        if (!Until([&] { return battle() && battle()->IsFighting(); }, 20))
            GiveUp("no battle began");
        battle()->EndBattleWith(verdict);
    }

    /// Confirms the windows after a battle, and stops before the lobby's first step.
    void Return() {
        Confirm([this] { return IsIn<StateOrvikLobby>(); }, {"OkOnly", "Ok", "Close"});
    }

    /// From the fight button to the end of the next loading.
    void Round(Verdict verdict) {
        Press("Fight");
        Fight(verdict);
        Return();
        FinishLoading();
    }

    /// The tabs that can be pressed, such as "Troops Map".
    std::string OpenTabs() const {
        std::string open;
        for (const std::string tab : {"Troops", "Map", "Base", "Bag"})
            if (CanPress(tab))
                open += (open.empty() ? "" : " ") + tab;
        return open;
    }

    /// The tag of the tutorial's tip that is in view, or "".
    static std::string Tip() {
        const auto* shown = FindIf(DialogueManager::Tips(),
                                   [](const auto& tip) { return tip && tip->IsShown() && tip->IsLive(); });
        return shown ? (*shown)->tag : "";
    }

    /// Makes the red town blue, without a battle and without soldiers.
    void TakeTheTown() {
        const auto town =
            *FindIf(Map().Cells(), [](const auto& cell) { return cell->Defaults().IsRedTown(); });
        town->State().owner = Hexmap::HexOwner::Blue;
        town->State().CreateArmy(Hexmap::ArmyOwner::Blue, 0);
    }

private:
    void Confirm(const std::function<bool()>& done, const std::vector<std::string>& buttons) {
        for (int tries = 0; !Until(done, 0.5); ++tries) {
            if (tries > 120)
                GiveUp("the windows did not end");
            if (const auto* button = FindIf(buttons, ScriptedFinger::CanPress))
                Click(ScriptedFinger::Find(*button)->pixel);
        }
    }
};
