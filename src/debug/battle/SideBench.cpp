/*
 * Fills a copy of the bench's player data with side, prices and troops, and makes a player from it
 * on a new instance of the model, with the bench itself as the battle's clock.
 */
#include "debug/battle/SideBench.h"

#include "engine/fields/HandMade.h"
#include "engine/scene/Templates.h"

void SideBench::Fields(FieldVisitor& v) {
    VISIT(v, playerModel, troops, kindShipsAviable, playerData, playerExp);
}

Owned<OrvikBattlePlayer> SideBench::MakePlayer(Side side, const std::vector<PriceUnits>& prices) {
    OrvikBattlePlayerData data = playerData;
    data.kindUnits = kindShipsAviable;
    data.side = side;
    data.builderData.sourceData = troops;
    data.priceUnits = prices;
    return Make<OrvikBattlePlayer>(Instantiate(playerModel, GetNode()), std::move(data), this, playerExp,
                                   false);
}
