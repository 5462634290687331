#pragma once

#include "battle/BaseUnit.h"
#include "battle/troops/ITroop.h"
#include "battle/troops/TroopData.h"
#include "battle/troops/TroopStats.h"

/// A unit with the numbers of a troop, and the strength that follows from them.
class BaseTroop : public BaseUnit, public ITroop {
public:
    using Stats = TroopStats;

    const TroopData& Data() const { return *data; }
    /// A squad keeps no count of its hits.
    const std::optional<Stats>& GetStats() const { return stats; }

    const std::string& AttackMaterial() const override { return data->AttackMaterial(Kind()); }
    float GetPower(std::string_view enemyKind, const TroopData& enemy) const override;

protected:
    BaseTroop(std::string kind, const Node& model, SharedTroopData data, Side side);

    const SharedTroopData data;
    std::optional<Stats> stats;
};
