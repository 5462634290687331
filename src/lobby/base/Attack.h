#pragma once

#include "app/Game.h"
#include "engine/scene/Node.h"
#include "engine/time/RoutineTask.h"
#include "player/fights/ModeBattle.h"
#include "player/profile/FlagStats.h"

class CurtainBattleRender;
class Screen;
class TopMenuUI;

/// The way from a lobby into a battle: the versus window, the curtain and the loading screen.
class Attack : public Tracked {
public:
    /// Puts up the window before a battle, which closes itself and answers whether the attack goes ahead.
    using OpenVersus =
        std::function<Owned<Screen>(const FlagStats& enemy, std::function<void(bool attacks)> answer)>;

    Attack(Ref<Game> game, OpenVersus openVersus);

    /// Whether another part of the game asks the lobby for a battle at the towers, by a message of this
    /// frame.
    static bool IsWantedAtTowers();

    /// Runs `routine`, which ends in `GoToAttack`, unless an attack is under way.
    void Start(Routine routine);
    /// `leadOn` runs behind the loading screen, if the player does not cancel. The curtain spreads from
    /// `button`.
    Routine GoToAttack(FlagStats enemy, Ref<Node> button, std::function<void()> leadOn);

    /// From its start until it is cancelled.
    bool IsUnderWay() const { return running && running->Running(); }
    /// The versus window is up, or has led on.
    bool CoversMap() const { return bool(versus); }

private:
    Ref<Game> game;
    OpenVersus openVersus;
    Owned<Screen> versus;
    Owned<CurtainBattleRender> curtain;
    Task running;
};

/// Switches to the battle state, and has it begin a moment later. It outlives the lobby, which ends with its
/// first step.
template <class State>
Routine EnterBattle(Ref<Game> game, Ref<TopMenuUI> bar, std::function<void(State&)> begin) {
    constexpr double secondsBeforeTheFight = 1.2;
    const auto state = game->StateControllerGame.SetState<State>();
    co_await GameSeconds(secondsBeforeTheFight);
    state->topMenuRender = bar;
    begin(*state);
}
