#pragma once

#include "engine/core/Random.h"
#include "engine/scene/Node.h"

class BattleTroopsMode;
class SlotUnitRender;
class StateOrvikBattle;
class TutorialTipSettings;

/// Plays the player's side of a troop battle with the pointer, as a person of a certain pace would: he taps
/// people, meets the enemy in its lane, and otherwise saves up for a card and sends it down any lane.
class ScriptedCommander : public Tracked {
public:
    struct Habits {
        float secondsPerAction = 1.2f; ///< An action is a tap or a dropped card.
        float answers = 0.7f;          ///< The share of the enemy's squads that he notices and meets.
        bool followsHints = true;
        bool playsOn = true; ///< Without it he does nothing that no hint asks for.
        FIELDS(secondsPerAction, answers, followsHints, playsOn)
    };

    explicit ScriptedCommander(const Habits& habits) : habits(habits) {}

    /// Ends when the battle has.
    Routine Play(Ref<BattleTroopsMode> battle);
    /// After an `Attack`: plays the battle, and then confirms its windows. Ends when the state is left.
    Routine PlayRound(Ref<StateOrvikBattle> state);
    /// Confirms every window after a battle and turns down every video, until the state is left.
    Routine ConfirmWindows(Ref<StateOrvikBattle> state);

private:
    Routine Act();
    Routine FollowHint(Ref<TutorialTipSettings> hint);
    Routine PlayByHimself();
    Routine TapSomebody();
    Routine Send(Ref<SlotUnitRender> card, float laneX);

    std::vector<Ref<SlotUnitRender>> Cards() const;
    std::vector<float> FreeLanes() const;
    /// The free lane of the enemy squad that has come furthest, among those that he has noticed and that
    /// nobody meets.
    std::optional<float> ThreatenedLane();

    Habits habits;
    Random chance = The<Random>().Fork(1);
    Ref<BattleTroopsMode> mode;
    Ref<SlotUnitRender> savedFor;
    /// Whether he has noticed it, for each of the enemy's squads by its id, while that lives.
    std::map<int, bool> noticed;
};
