#pragma once

#include "battle/ITimerBattle.h"
#include "battle/sides/OrvikBattlePlayer.h"
#include "battle/sides/SideTables.h"
#include "engine/overlay/DebugPanel.h"

/// What the two benches of a single side share. What a scene does not give comes from the tables.
class SideBench : public DebugPanel, public ITimerBattle {
public:
    Ref<Node> playerModel;
    SourceTroopsData troops = SourceTroopsData::Standard();
    std::vector<std::string> kindShipsAviable{TroopKind::TROOP1};
    OrvikBattlePlayerData playerData = SideTables::Player();
    int playerExp = 1000;

    void Fields(FieldVisitor& v) override;
    float TotalDurationTime() const override { return 0; }

protected:
    Owned<OrvikBattlePlayer> MakePlayer(Side side, const std::vector<PriceUnits>& prices);
};
