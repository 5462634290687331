#pragma once

#include "app/consent/UserConsentContext.h"
#include "app/user/User.h"
#include "engine/input/ScriptedFinger.h"
#include "naval/combat/mode/TessaronMode.h"
#include "naval/states/battle/StateBattle.h"
#include "naval/states/lobby/SeaVisit.h"
#include "naval/states/lobby/StateLobby.h"
#include "platform/storage/Settings.h"
#include "player/local/FakeServerAPI.h"
#include "screens/tips/Tip.h"
#include "testing/WholeGame.h"

/// The whole naval game, with the race.
class NavalGame : public WholeGame {
public:
    NavalGame() { step = 0.1; }

    /// Puts up the game for a player who has consented before.
    void Launch() {
        UserConsentContext().SetGdprConsent(true);
        Spawn("naval/bench/Game");
    }

    /// Starts it for a player with that many wins, who has been told of everything, and waits for the lobby.
    void Enter(int wins = 3, int experience = 900) {
        Launch();
        Confirm([this] { return GetGame() && GetGame()->User && GetGame()->User->IsLoaded(); });
        Me().Stats.FightsWin = Me().Stats.FightsFinish = Me().Stats.FightsStart = wins;
        Me().Stats.BazaUpgradesStart = wins > 2;
        Me().Experience = experience;
        for (int ship = 0; ship < 12; ++ship)
            GetGame()->Server->AddShip(Me().ID, {});
        FinishLoading();
    }

    /// Quits, and starts again on the same saves.
    void Reopen() {
        Restart();
        Launch();
        FinishLoading();
    }

    /// Confirms every window on the way into the lobby.
    void FinishLoading() {
        Confirm([this] { return IsIn<Tessaron::StateLobby>() && !Lobby().IsLoading(); });
    }

    template <class State> Ref<State> StateIfIn() const {
        return GetGame()->StateControllerGame.State().As<State>();
    }
    Tessaron::SeaVisit& Lobby() const { return *StateIfIn<Tessaron::StateLobby>()->Visit(); }
    void Reload() const { StateIfIn<Tessaron::StateLobby>()->RestartLoadlobby(); }

    /// Presses one of the debug buttons that come with the lobby's settings.
    void Shortcut(const std::string& caption) {
        Press("Settings");
        Press(caption);
    }

    /// Once an attack is under way: waits for the battle to start.
    Ref<Tessaron::TessaronMode> AwaitBattle() {
        const auto battle = [this] { return StateIfIn<Tessaron::StateBattle>(); };
        if (!Until([&] { return battle() && battle()->IsFighting(); }, 20))
            GiveUp("no battle began");
        return battle()->Battle();
    }

    /// From the fight button to the end of the next loading.
    void Round(Verdict verdict) {
        Press("Fight");
        AwaitBattle()->Decide(verdict);
        FinishLoading();
    }

    /// The tags of all tips that are shown.
    static std::string Tips() {
        std::string tags;
        for (const auto& tip : StoreTips::Tips())
            if (tip && tip->IsShown())
                tags += tip->tag + " ";
        return tags;
    }

    /// The windows that `Confirm` has pressed through, by their names, each followed by a space.
    std::string windows;

    void Confirm(const std::function<bool()>& done) {
        for (int tries = 0; !Until(done, 0.5); ++tries) {
            if (tries > 200)
                GiveUp("the windows did not end");
            for (const char* button : {"OkOnly", "Ok", "Close", "StorytellerForm(Clone)"})
                if (const auto found = ScriptedFinger::Find(button)) {
                    NoteWindowOf(found->control->GetNode());
                    Click(found->pixel);
                    break;
                }
        }
    }

private:
    void NoteWindowOf(Node& control) {
        Ref<Node> window = control;
        while (!window->name.ends_with("(Clone)"))
            window = window->Parent();
        const auto name = window->name.substr(0, window->name.find('(')) + " ";
        if (!windows.ends_with(name))
            windows += name;
    }
};
