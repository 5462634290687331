/*
 * Reads the naval game's present state through `start` to tell a battle from the lobby, and moves
 * towards a battle with finger clicks.
 */
#include "debug/lobby/LobbyPlayer.h"
#include "debug/monkey/Monkey.h"
#include "engine/input/ScriptedFinger.h"
#include "engine/scene/Scene.h"
#include "naval/combat/mode/TessaronMode.h"
#include "naval/debug/combat/ScriptedCaptain.h"
#include "naval/states/battle/StateBattle.h"
#include "naval/states/lobby/SeaVisit.h"
#include "naval/states/lobby/StateLobby.h"
#include "screens/tips/NextMessage.h"

/// The monkey of the naval game.
class SeaMonkey : public Monkey {
    Ref<BattleModeBase> RunningBattle() const override {
        const auto state = start->StateIfIn<Tessaron::StateBattle>();
        // Being in the battle state isn't enough: until `IsFighting` holds, the answer is null,
        // which the base takes as no battle.
        return state && state->IsFighting() ? state->Battle() : nullptr;
    }

    Owned<ScriptedPlayer> MakeFighter() const override {
        return Make<Tessaron::ScriptedCaptain>(ScriptedPlayer::Habits{});
    }

    bool IsInLobby() const override {
        const auto lobby = start->StateIfIn<Tessaron::StateLobby>();
        return lobby && lobby->Visit() && !lobby->Visit()->IsLoading();
    }

    Routine HeadForBattle() override {
        // A message page whose next button the finger can find takes this step. The named buttons
        // get their turn when no page offers one.
        for (const auto& pages : The<Scene>().GetAll<NextMessage>())
            if (const auto next = ScriptedFinger::Find(Ref<Control>(pages->nextButton)))
                return ScriptedFinger::Click(next->pixel);
        return LobbyPlayer::PressAny({"Fight", "Skip", "Sea"});
    }
};

REGISTER_COMPONENT(SeaMonkey);
