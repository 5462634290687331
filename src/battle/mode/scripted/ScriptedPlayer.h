#pragma once

#include "engine/core/Random.h"
#include "engine/scene/Node.h"

#include <map>

class BattleModeBase;
class IUnit;
class SlotUnitRender;
class StateBase;
class TutorialTipSettings;
class UnitsBuilderRender;

/// Plays the player's side of a battle with the pointer, as a person of a certain pace would: he taps people,
/// meets the enemy in its lane, and otherwise saves up for a card and sends it down any lane.
class ScriptedPlayer : public Tracked {
public:
    struct Habits {
        float secondsPerAction = 1.2f; ///< An action is a tap or a dropped card.
        float answers = 0.7f;          ///< The share of the enemy's units that he notices and meets.
        bool followsHints = true;
        bool playsOn = true; ///< Without it he does nothing that no hint asks for.

        FIELDS(secondsPerAction, answers, followsHints, playsOn)
    };

    explicit ScriptedPlayer(const Habits& habits) : habits(habits) {}

    /// Ends when the battle has.
    Routine Play(Ref<BattleModeBase> battle);
    /// Confirms every window after a battle and turns down every video, until the state is left.
    Routine ConfirmWindows(Ref<StateBase> state);

protected:
    virtual Ref<UnitsBuilderRender> Bar() const = 0;
    /// Each as its x.
    virtual std::vector<float> FreeLanes() const = 0;
    /// The free lane of the enemy that has come furthest, among those that he has noticed and that nobody
    /// meets.
    virtual std::optional<float> ThreatenedLane() = 0;

    /// Chance decides once for each enemy.
    bool Notices(const IUnit& enemy);
    void ForgetAllBut(const std::vector<Ref<IUnit>>& enemies);
    static bool WasLeft(const StateBase& state);

    Ref<BattleModeBase> mode;

private:
    Routine Act();
    Routine FollowHint(Ref<TutorialTipSettings> hint);
    Routine PlayByHimself();
    Routine TapSomebody();
    Routine Send(Ref<SlotUnitRender> card, float laneX);
    std::vector<Ref<SlotUnitRender>> Cards() const;

    Habits habits;
    Random chance = The<Random>().Fork(1);
    Ref<SlotUnitRender> savedFor;
    /// Whether he has noticed it, for each of the enemy's units by its id, while that lives.
    std::map<int, bool> noticed;
};
