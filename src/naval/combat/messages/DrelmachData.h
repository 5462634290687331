#pragma once

#include "battle/mode/ModePlay.h"
#include "naval/combat/level/LevelData.h"

/// A naval battle as the strategy-map service sets it up.
namespace Tessaron::DrelmachData {

struct DrelmachPlayerInfo {
    std::vector<std::string> kindShipsAvailableInFight;
    std::vector<int> countShipAviableInFight; ///< How many there are of each of those kinds.
    float precentCollectResourcePeople = 1;

    FIELDS(kindShipsAvailableInFight, countShipAviableInFight, precentCollectResourcePeople)
};

struct DrelmachSessionData {
    std::string userID, secname;
    ModePlay modePlay = ModePlay::PvE;
    std::string keyPlayer1Data, keyPlayer2Data;
    std::optional<DrelmachPlayerInfo> player1, player2;
    LevelData levelData;
    int complexID = 0;

    FIELDS(userID, secname, modePlay, keyPlayer1Data, keyPlayer2Data, player1, player2, levelData, complexID)
};

struct DrelmachSessionResult {
    bool result = false;
    std::string secname;

    FIELDS(result, secname)
};

} // namespace Tessaron::DrelmachData
