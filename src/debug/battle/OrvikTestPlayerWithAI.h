#pragma once

#include "battle/ai/OrvikBattlePlayerAI.h"
#include "debug/battle/TroopSideBench.h"

/// Puts up the enemy's side alone, and lets the machine play it.
class OrvikTestPlayerWithAI : public TroopSideBench {
public:
    std::vector<PriceUnits> priceShips = SideTables::Prices();
    BattlePlayerAIData aiData;

    Owned<OrvikBattlePlayer> player2User;
    Owned<OrvikBattlePlayerAI> ai;

    OrvikTestPlayerWithAI() { kindShipsAviable = {"shun"}; }

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void OnOverlay(Overlay&) override {}
};
