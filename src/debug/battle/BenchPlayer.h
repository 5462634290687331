#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/scene/Component.h"

class BattleTroopsModeTest;
class OrvikBattlePlayer;

/// Takes the person's place on the battle bench beside it, to measure how hard the opponent is. With each
/// action it plays a card or taps people. It calls the rules directly, and the outcome is printed.
class BenchPlayer : public Component {
public:
    float secondsPerAction = 0.7f;
    /// The kinds that beat each kind, the best first. A player without them never looks at the field: it
    /// takes the cheapest card and uses the lanes in turn.
    OrderedMap<std::string, std::vector<std::string>> answers;
    /// A player with answers gives one when an enemy has come within this distance of its places.
    float answersWithin = 3.6f;
    /// It attacks with the people that it has beyond these: with the first of these kinds that it holds.
    float peopleKept = 120;
    std::vector<std::string> attackers;
    /// Where given, the player has just fought a battle and took an item of people every so many seconds.
    /// Only then the opponent has the bench's level; else it has the middle one and the slowest pace.
    std::optional<float> lastPace;

    void Fields(FieldVisitor& v) override;
    void Start() override;

private:
    Routine Play(Ref<BattleTroopsModeTest> bench);
    // These answer whether a card was played.
    bool PlayBlindly(OrvikBattlePlayer& side);
    bool PlayWatchfully(OrvikBattlePlayer& side);
    Vec3 NextLane(const OrvikBattlePlayer& side) const;

    size_t cardsPlayed = 0;
};
