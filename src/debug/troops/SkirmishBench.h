#pragma once

#include "debug/troops/Skirmish.h"

/// Lets two equal armies fight in shuffled order, throws a flame now and then, and prints how it ended. Seen
/// in a window it starts again; without one it ends the program.
class SkirmishBench : public Component {
public:
    Skirmish::Field field;
    /// Either army takes these kinds in turn until it is full.
    std::vector<std::string> kinds = TroopKind::Ids();
    int squadsPerLane = 5;
    float secondsBetweenWaves = 6;
    float secondsBetweenFlames = 5;
    float flameDamage = 2;

    void Fields(FieldVisitor& v) override;
    void Start() override;

private:
    Routine Hold();
    void Muster(Side side);
    Routine ThrowFlames();
    void Report();

    Owned<Skirmish> fight;
    std::optional<double> began; ///< Until the fight has been reported.
};
