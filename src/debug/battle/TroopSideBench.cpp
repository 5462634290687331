/*
 * Adds the troops and player data to the shared fields. MakePlayer changes only a copy of that
 * data, so one bench can make several players, for either side and with different prices.
 */
#include "debug/battle/TroopSideBench.h"

#include "engine/fields/HandMade.h"
#include "engine/scene/Templates.h"

void TroopSideBench::Fields(FieldVisitor& v) {
    SideBench::Fields(v);
    VISIT(v, troops, playerData);
}

Owned<OrvikBattlePlayer> TroopSideBench::MakePlayer(Side side, const std::vector<PriceUnits>& prices) {
    OrvikBattlePlayerData data = playerData;
    data.kindUnits = kindShipsAviable;
    data.side = side;
    data.builderData.sourceData = troops;
    data.priceUnits = prices;
    return Make<OrvikBattlePlayer>(Instantiate(playerModel, GetNode()), std::move(data), this, playerExp,
                                   false);
}
