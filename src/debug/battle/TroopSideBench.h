#pragma once

#include "battle/sides/OrvikBattlePlayer.h"
#include "battle/sides/SideTables.h"
#include "debug/battle/SideBench.h"

/// A bench of one side with troops. What a scene does not give comes from the tables.
class TroopSideBench : public SideBench {
public:
    SourceTroopsData troops = SourceTroopsData::Standard();
    OrvikBattlePlayerData playerData = SideTables::Player();

    TroopSideBench() { kindShipsAviable = {TroopKind::TROOP1}; }

    void Fields(FieldVisitor& v) override;

protected:
    Owned<OrvikBattlePlayer> MakePlayer(Side side, const std::vector<PriceUnits>& prices);
};
