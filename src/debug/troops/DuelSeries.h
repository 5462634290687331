#pragma once

#include "debug/OrQuit.h"
#include "debug/troops/Skirmish.h"

/// The scales for balancing: every kind fights every other many times in one lane, both spending the same,
/// and the shares of the wins are printed as a table. Then it ends the program.
class DuelSeries : public Component {
public:
    int fightsPerPair = 100;
    /// What either side spends in one fight is drawn between these.
    Vec2 budget{80, 320};
    /// A fight that lasts longer has stalled, which is an error.
    float longestFight = 400;

    void Fields(FieldVisitor& v) override;
    void Start() override { Run(OrQuit(Hold())); }

private:
    Routine Hold();
    Routine Duel(size_t blue, size_t red);
    void Report();

    /// How often the kind of the row has beaten that of the column.
    std::map<std::pair<size_t, size_t>, int> wins;
};
