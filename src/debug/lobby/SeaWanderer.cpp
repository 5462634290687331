/*
 * Tells the wanderer how the naval game stands and what to press in it. Answers about the lobby go
 * through Visit(), which is null outside the lobby state, while RunningBattle() asks the battle
 * state instead. Fights go to a ScriptedCaptain; taps on hints and buttons reuse the finger work
 * of LobbyPlayer.
 */
#include "app/user/User.h"
#include "debug/lobby/LobbyPlayer.h"
#include "debug/lobby/Wanderer.h"
#include "engine/input/ScriptedFinger.h"
#include "naval/combat/mode/TessaronMode.h"
#include "naval/debug/combat/ScriptedCaptain.h"
#include "naval/states/battle/StateBattle.h"
#include "naval/states/frame/DownmenuRender.h"
#include "naval/states/lobby/SeaVisit.h"
#include "naval/states/lobby/StateLobby.h"

/// Strays through the lessons of the naval game, and has arrived when its whole lobby is free.
class SeaWanderer : public Wanderer {
protected:
    Ref<Tessaron::SeaVisit> Visit() const {
        const auto lobby = start->StateIfIn<Tessaron::StateLobby>();
        return lobby ? lobby->Visit() : nullptr;
    }

    // IsInLobby() has to be asked first: Visit() is null in a battle, and the tabs are read
    // through it here without another check.
    bool HasArrived() const override {
        return IsInLobby() && Locked().empty() && Visit()->Tabs()->OpenLeaderboad()->IsOn() &&
               Hint::InView().empty() && ScriptedFinger::CanPress("Fight");
    }

    // Null also in a battle state that is not fighting.
    Ref<BattleModeBase> RunningBattle() const override {
        const auto state = start->StateIfIn<Tessaron::StateBattle>();
        return state && state->IsFighting() ? state->Battle() : nullptr;
    }

    Owned<ScriptedPlayer> MakeFighter(bool followsHints) const override {
        return Make<Tessaron::ScriptedCaptain>(ScriptedPlayer::Habits{.followsHints = followsHints});
    }

    bool IsInLobby() const override { return Visit() && !Visit()->IsLoading(); }

    std::vector<Ref<Control>> EarnedControls() const override {
        const auto tabs = Visit() ? Visit()->Tabs() : nullptr;
        if (!tabs)
            return {};
        return {tabs->OpenShipUpgrader(), tabs->OpenLeaderboad(), tabs->OpenBaza()};
    }

    /// The way into a battle is open from the start.
    bool NeedsHint() const override {
        return !ScriptedFinger::CanPress("Fight") && !ScriptedFinger::CanPress("Sea");
    }

    std::string Standing() const override {
        const auto& me = Me();
        return fmt::format("{} with {} wins of {} fights, {} gold, {} parts", OpenPage(), me.Stats.FightsWin,
                           me.Stats.FightsFinish, me.MoneyPoint, Parts());
    }

    Routine Follow(Hint hint) override {
        if (!hint.tip)
            co_return co_await ScriptedFinger::Click(LobbyPlayer::PixelOfHand(*hint.hand));
        // A tip with a next button or a "Hand" to tap needs no lobby. Heed() reads it only when it
        // finds neither and the tip has activateObjects.
        const auto player = Make<LobbyPlayer>(Ref<StateOrvikLobby>());
        co_await player->Heed(hint.tip);
    }

    // Only the first in reach is pressed: with "Skip" and "Sea" both there, it is "Skip".
    Routine PlayOn() override { return LobbyPlayer::PressAny({"Fight", "Skip", "Sea"}); }
};

REGISTER_COMPONENT(SeaWanderer);
