/*
 * Ties the general monkey to the lobby and battle states of the game. The overrides tell the base
 * which battle is running and whether the lobby is ready, supply a fighter, and take one step
 * towards a fight. `CheckAmounts` adds soldiers, the map's cells and the village's stores to the
 * amounts the base looks at.
 */
#include "battle/mode/BattleTroopsMode.h"
#include "battle/mode/StateOrvikBattle.h"
#include "debug/battle/ScriptedCommander.h"
#include "debug/lobby/LobbyPlayer.h"
#include "debug/monkey/Monkey.h"
#include "engine/input/ScriptedFinger.h"
#include "engine/scene/Scene.h"
#include "lobby/LobbyVisit.h"
#include "lobby/StateOrvikLobby.h"
#include "settlement/state/SettlementManager.h"

/// The monkey of the live game.
class LandMonkey : public Monkey {
    Ref<BattleModeBase> RunningBattle() const override {
        const auto state = start->StateIfIn<StateOrvikBattle>();
        // A battle that is not being fought, though its state is on, counts as none.
        return state && state->IsFighting() ? state->Battle() : nullptr;
    }

    Owned<ScriptedPlayer> MakeFighter() const override {
        return Make<ScriptedCommander>(ScriptedPlayer::Habits{});
    }

    bool IsInLobby() const override {
        const auto lobby = start->StateIfIn<StateOrvikLobby>();
        return lobby && lobby->Visit() && !lobby->Visit()->IsLoading();
    }

    Routine HeadForBattle() override {
        if (!IsInLobby())
            co_return;
        // An open way into the fight is taken before the lobby player is asked for another step.
        // That player is made when first needed and kept for later steps.
        if (ScriptedFinger::CanPress("Fight"))
            co_return co_await LobbyPlayer::PressAny({"Fight"});
        if (!player)
            player = Make<LobbyPlayer>(start->StateIfIn<StateOrvikLobby>());
        co_await player->Step();
    }

    void CheckAmounts() override {
        Monkey::CheckAmounts();
        const auto& me = start->GetGame()->User->Profile();
        // The smaller of two amounts is below zero if either is: 5 and -1 give -1, so one check
        // does for both. The stores below are paired in the same way.
        CheckAmount("soldiers", std::min(me.TotalArmySize, me.ArmySettlementHex));
        if (!IsInLobby())
            return;
        // The lobby was found ready just above and nothing is awaited in between, so its state and
        // visit can be used without another test. The map may still be missing.
        if (const auto map = start->StateIfIn<StateOrvikLobby>()->Visit()->Map();
            map && map->currentHexMapState)
            for (const auto& cell : map->currentHexMapState->hexCells)
                CheckAmount("soldiers on a cell", cell->Soldiers());
        if (const auto village = The<Scene>().Get<SettlementManager>(Among::All); village && village->State) {
            const auto& state = *village->State;
            CheckAmount("people", state.currentPopulation);
            CheckAmount("grain", std::min(state.field->currentGrain, state.mill->currentGrain));
            CheckAmount("bread", std::min(state.mill->currentBread, state.breadStorage->currentBread));
            CheckAmount("wood", std::min(state.cutblock->currentWood, state.woodStorage->currentWood));
        }
    }

    Owned<LobbyPlayer> player;
};

REGISTER_COMPONENT(LandMonkey);
