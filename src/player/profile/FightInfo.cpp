/*
 * Ties the two players of a fight to their IDs and turns its reward lists into JSON texts and
 * back.
 */
#include "player/profile/FightInfo.h"

#include "engine/fields/HandMade.h"

void FightInfo::SetPlayer1(std::shared_ptr<CommanderInfo> player) {
    // The ID must be read before the move, which leaves `player` null. The profile itself must not
    // be null, and a later change of its ID does not reach this copy.
    Player1ID = player->ID;
    Player1 = std::move(player);
}

void FightInfo::SetPlayer2(std::shared_ptr<CommanderInfo> player) {
    Player2ID = player->ID;
    Player2 = std::move(player);
}

std::string FightInfo::RewardPartsWinJson() const {
    return ToJson(RewardPartsWin);
}

std::string FightInfo::RewardPartsFailJson() const {
    return ToJson(RewardPartsFail);
}

void FightInfo::SetRewardPartsWinJson(std::string_view json) {
    RewardPartsWin = ParseOrEmpty<std::vector<PartShipData>>(json);
}

void FightInfo::SetRewardPartsFailJson(std::string_view json) {
    RewardPartsFail = ParseOrEmpty<std::vector<PartShipData>>(json);
}
