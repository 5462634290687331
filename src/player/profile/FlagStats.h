#pragma once

#include "engine/fields/Fields.h"
#include "platform/time/DateTime.h"

/// One entry of the leaderboard.
struct FlagStats {
    std::string IDUser; ///< Empty for "nobody".
    DateTime TimeLastUpdate;
    int Score = 0;
    std::string NameUser; ///< Comes from outside: show it with rich text off.

    FIELDS(IDUser, TimeLastUpdate, Score, NameUser)
};
