#pragma once

#include "battle/Side.h"
#include "engine/scene/Component.h"

#include <map>

class BattleModeBase;
struct BattleResult;

/// Prints how a battle has ended, and then ends the run. `tools/battle-series` reads its lines.
class BattleReport : public Component {
public:
    /// `units` is the word for what the sides buy.
    explicit BattleReport(BattleModeBase& mode, std::string units = "troops");

private:
    void Print(const BattleResult& result) const;
    std::string TroopsOf(Side side, int total) const;

    std::string units;
    std::map<Side, std::map<std::string, int>> bought;
};
