#pragma once

#include "player/profile/CommanderInfo.h"

/// A fight that has been started: who meets whom, and for what. The battle may rewrite gold and experience
/// before it reports the result.
struct FightInfo {
    int ID = 0;
    std::shared_ptr<CommanderInfo> Player1;
    std::shared_ptr<CommanderInfo> Player2;
    DateTime TimeStart;
    int RewardPoint = 0; ///< Gold.
    int RewardExp = 0;
    std::vector<PartShipData> RewardPartsWin;
    std::vector<PartShipData> RewardPartsFail;
    std::string Player1ID;
    std::string Player2ID;

    void SetPlayer1(std::shared_ptr<CommanderInfo> player);
    void SetPlayer2(std::shared_ptr<CommanderInfo> player);

    std::string RewardPartsWinJson() const;
    std::string RewardPartsFailJson() const;
    void SetRewardPartsWinJson(std::string_view json);
    void SetRewardPartsFailJson(std::string_view json);

    FIELDS(ID, Player1, Player2, TimeStart, RewardPoint, RewardExp, RewardPartsWin, RewardPartsFail,
           Player1ID, Player2ID)
};
