#pragma once

#include "battle/mode/BattleTroopsMode.h"
#include "battle/mode/StateOrvikBattle.h"
#include "debug/battle/Camp.h"
#include "debug/battle/ScriptedCommander.h"
#include "testing/WholeGame.h"

/// The whole game with a camp in the lobby's place, loaded and ready to attack.
class CampGame : public WholeGame {
public:
    Ref<Camp> camp;
    Ref<StateOrvikBattle> state;

    /// With two wins the lessons lie behind the player.
    explicit CampGame(int wins = 2) {
        step = 1.0 / 20;
        Load();
        Me().Stats.FightsWin = Me().Stats.FightsStart = wins;
    }

    /// Also for after a `Restart`.
    void Load() {
        LaunchConsented();
        Await([this] { return static_cast<bool>(GetGame()); });
        camp = Camp::Pitch(*GetGame());
        AwaitCamp();
    }

    /// Runs until the battle has started.
    BattleTroopsMode& Attack(ModeBattle mode = ModeBattle::Classic) {
        state = camp->Attack("rival", 7, mode);
        Await([this] { return state->IsFighting(); });
        return *state->Battle();
    }

    /// Presses through the windows that are left, until the player is back.
    void ConfirmWindows() {
        const auto commander = Make<ScriptedCommander>(ScriptedCommander::Habits{.secondsPerAction = 0.3f});
        const Task pressing = StartTask(commander->ConfirmWindows(state));
        AwaitCamp();
    }

    void Fight(Verdict verdict, ModeBattle mode = ModeBattle::Classic) {
        Attack(mode);
        state->EndBattleWith(verdict);
        ConfirmWindows();
    }

    void AwaitCamp() {
        Await([this] { return camp->IsCurrent(); });
    }

private:
    void Await(const std::function<bool()>& condition) {
        if (!Until(condition, 30))
            GiveUp("the game does not get on");
    }
};
