#pragma once

#include "battle/Side.h"
#include "engine/scene/Component.h"

#include <map>

class BattleTroopsMode;

/// Prints how a battle has ended, and then ends the run. `tools/battle-series` reads its lines.
class BattleReport : public Component {
public:
    explicit BattleReport(Ref<BattleTroopsMode> mode);

private:
    void Print(std::string_view winner) const;
    std::string TroopsOf(Side side) const;

    Ref<BattleTroopsMode> mode;
    std::map<Side, std::map<std::string, int>> bought;
};
