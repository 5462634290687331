#pragma once

#include "engine/input/PointerTargets.h"
#include "engine/text/Wording.h"

namespace Orvik::Hexmap {

/// The stand with the trophy. Once it is unlocked it shows the player's place on the leaderboard.
class LeaderboadBtnState : public Component, public PressTarget {
public:
    enum class State { Locked, Unlocked };

    State currentState = State::Locked;
    Ref<Node> lockedObject, infoLocked, unlockedObject, infoUnlocked;
    Ref<Wording> leaderboardText;
    /// Shown for a moment when a locked one is tapped.
    Ref<Node> refusal;

    /// Also raised while it is locked.
    Event<State> onClick;

    void Fields(FieldVisitor& v) override;
    void OnClick(const PointerEvent&) override;

    /// Without a place it keeps showing the last one.
    void SetState(State newState, std::optional<int> playerPosition = {});

private:
    void Refuse();
};

} // namespace Orvik::Hexmap
