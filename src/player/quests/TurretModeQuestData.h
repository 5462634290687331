#pragma once

#include "platform/time/DateTime.h"
#include "player/profile/PartShipData.h"

/// How far the player is with unlocking the turret mode and with earning its chest, as the server tells it.
struct TurretModeQuestData {
    struct KeyMode {
        std::string id;
        int currentWins = 0;
        int maxWins = 0;

        FIELDS(id, currentWins, maxWins)
    };

    struct Chest {
        float gold = 0;
        std::vector<PartShipData> parts;

        FIELDS(gold, parts)
    };

    struct KeyChest : KeyMode {
        std::optional<Chest> chest;

        FIELDS_AFTER(KeyMode, chest)
    };

    DateTime lastCreate;
    DateTime lastFinish;
    DateTime nextQuest;
    std::optional<KeyMode> keyMode;
    std::optional<KeyChest> keyChest;

    FIELDS(lastCreate, lastFinish, nextQuest, keyMode, keyChest)
};
