#pragma once

#include "battle/mode/scripted/ScriptedPlayer.h"

class StateOrvikBattle;

/// Plays the player's side of a troop battle with the pointer.
class ScriptedCommander : public ScriptedPlayer {
public:
    explicit ScriptedCommander(const Habits& habits) : ScriptedPlayer(habits) {}

    /// After an `Attack`: plays the battle, and then confirms its windows. Ends when the state is left.
    Routine PlayRound(Ref<StateOrvikBattle> state);

private:
    Ref<UnitsBuilderRender> Bar() const override;
    std::vector<float> FreeLanes() const override;
    std::optional<float> ThreatenedLane() override;
};
