/*
 * Plain value records that platforms and their callers exchange. A leaderboard holds its scores by
 * value, so copying it copies them too.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

enum class TypeAuthorization { None, Develop, GameJolt, VK, GoogleGameService, Facebook, GameCenter };

/// The player's public profile as a platform reports it.
struct UserData {
    std::string id;
    std::string name;
    std::string urlAvatar;
};

struct SocialScore {
    std::string board;
    int64_t value = 0;
};

struct SocialAchievement {
    std::string id;
    // A fraction: 1 is complete, and 0.99 does not unlock it yet.
    double progress = 0;
};

struct SocialLeaderboard {
    std::string id;
    std::vector<SocialScore> scores;
};
