#pragma once

#include "engine/fields/Fields.h"
#include "platform/time/DateTime.h"

/// The player as a person: who they are, what they have learned and what they can pay.
struct PersonalInfo {
    std::string ID;
    uint8_t Rank = 0; ///< Only carried along: the rank on show follows from the experience.
    uint8_t Profession = 1;
    int Experience = 0;
    int ExpForNextLevel = 500;
    int ExpForCurrentRank = 0;
    std::string Name = "name dont load!"; ///< Comes from outside: show it with rich text off.
    int MoneyPoint = 0;                   ///< The gold of the game. The other two currencies are not in use.
    int MoneyGold = 0;
    int MoneyLegend = 0;
    DateTime LastVisit;
    std::string AvatarURL;
    int LastServVer = 0;
    uint8_t AuthorizationType = 0; ///< Not 0 once the player has signed in through a platform.
    uint8_t ShowAuthorizationPropose = 0;

    PersonalInfo();
    PersonalInfo(std::string id, std::string name);

    /// Takes over name, rank, profession and experience, and nothing else.
    void Copy(const PersonalInfo& data);
    /// The purse is full at the largest number that it can hold.
    void AddGold(int amount);

    void Fields(FieldVisitor& v);
};

struct PersonalStatsInfo {
    float PlayFightTime = 0;
    float LastGetBonusItemTime = 0;

    FIELDS(PlayFightTime, LastGetBonusItemTime)
};
