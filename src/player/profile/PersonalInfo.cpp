/*
 * Fills in, stores and partly copies the personal part of a profile, and keeps its gold within
 * range.
 */
#include "player/profile/PersonalInfo.h"

#include "engine/core/Globals.h"
#include "engine/fields/HandMade.h"
#include "platform/time/Clock.h"

// Reads the global clock, so a `Clock` must be in place before any profile is created, even one
// about to be overwritten by reading.
PersonalInfo::PersonalInfo() : LastVisit(The<Clock>().LocalNow()) {}

PersonalInfo::PersonalInfo(std::string id, std::string name) : PersonalInfo() {
    ID = std::move(id);
    Name = std::move(name);
}

void PersonalInfo::Copy(const PersonalInfo& data) {
    Name = data.Name;
    Rank = data.Rank;
    Profession = data.Profession;
    Experience = data.Experience;
    ExpForNextLevel = data.ExpForNextLevel;
}

void PersonalInfo::AddGold(int amount) {
    constexpr int64_t fullPurse = std::numeric_limits<int>::max();
    // The sum is made in 64 bits because it could overflow an int. With room for only 10 more,
    // adding 50 stops at the largest int.
    MoneyPoint = static_cast<int>(std::min(int64_t{MoneyPoint} + amount, fullPurse));
}

void PersonalInfo::Fields(FieldVisitor& v) {
    // Visited apart from the others because an empty ID is stored as null, and first because the
    // visits set the key order.
    NullWhenEmpty(v, "ID", ID);
    VISIT(v, Rank, Profession, Experience, ExpForNextLevel, ExpForCurrentRank, Name, MoneyPoint, MoneyGold,
          MoneyLegend, LastVisit);
    NullWhenEmpty(v, "AvatarURL", AvatarURL);
    VISIT(v, LastServVer, AuthorizationType, ShowAuthorizationPropose);
}
