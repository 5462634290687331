/*
 * Two plain records for naval quests, each listing its fields for conversion and naming the
 * settings entry under which `KeptOnDevice` can read and write it.
 */
#pragma once

#include "engine/fields/Fields.h"

/// A naval quest: win that often with these three ships.
struct ShipQuest {
    static constexpr const char* settingsKey = "Quests";

    std::string ship1;
    std::string ship2;
    std::string ship3;
    int countDone = 0;
    int countMax = 0;
    int index = 0;

    FIELDS(ship1, ship2, ship3, countDone, countMax, index)
};

struct QuestAward {
    static constexpr const char* settingsKey = "QuestsAward";

    int idAward = 0;
    int amountGold = 0;
    int rank = 0;

    FIELDS(idAward, amountGold, rank)
};
