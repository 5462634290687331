/*
 * Tells whether the first attack rank of TROOP1 can be bought: the unit and its attack side exist,
 * the rank is still 0, and CanPayRank accepts the part, the money and the remotely configured cost
 * difference.
 */
#include "lobby/tutorial/FirstRank.h"

#include "app/config/RemoteConfig.h"
#include "player/TroopKind.h"
#include "player/parts/PartTypes.h"
#include "player/parts/TroopParametersUtils.h"
#include "player/profile/CommanderInfo.h"

bool CanBuyFirstRank(CommanderInfo& player) {
    const auto* militia = player.Fleet.units.Find(TroopKind::TROOP1);
    return militia && militia->attackSide && militia->attackSide->currentRank == 0 &&
           TroopParametersUtils::Instance().CanPayRank(*militia, player.FindPart(PartTypes::attack),
                                                       player.MoneyPoint,
                                                       RemoteConfig::Int("PartShipDiffCost_int"));
}
