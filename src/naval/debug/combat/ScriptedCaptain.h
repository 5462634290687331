#pragma once

#include "battle/mode/scripted/ScriptedPlayer.h"

namespace Tessaron {

/// Plays the player's side of a naval battle, or of a lesson, with the pointer.
class ScriptedCaptain : public ScriptedPlayer {
public:
    explicit ScriptedCaptain(const Habits& habits) : ScriptedPlayer(habits) {}

private:
    Ref<UnitsBuilderRender> Bar() const override;
    std::vector<float> FreeLanes() const override;
    std::optional<float> ThreatenedLane() override;
};

} // namespace Tessaron
