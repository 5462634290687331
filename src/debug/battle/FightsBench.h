#pragma once

#include "debug/OrQuit.h"
#include "debug/battle/Camp.h"
#include "debug/battle/ScriptedCommander.h"

/// Sends a new player into battle after battle through the real start, server and battle state, and prints a
/// line at each return. Where nobody can watch, a scripted commander fights them, and the run ends.
class FightsBench : public Component {
public:
    std::vector<Camp::Gift> gifts;
    ScriptedCommander::Habits habits;
    /// How many the scripted commander fights after the two lessons.
    int realBattles = 20;
    ModeBattle modeBattle = ModeBattle::Classic;

    /// With the number of the fight, when all of it has been torn down.
    Event<int> onReturn;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void Start() override { Run(OrQuit(Campaign())); }

private:
    Routine Campaign();
    Routine Fight(int number);
    void PrintSummary(float secondsFought) const;

    Ref<Game> game;
    Ref<Camp> camp;
    /// Null where a person plays.
    Owned<ScriptedCommander> commander;
};
