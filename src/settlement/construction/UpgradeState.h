#pragma once

#include <string>

/// A build that is running on one place.
struct UpgradeState {
    int place = 0;
    /// Of the level that is being built.
    std::string id;
    /// In seconds. 0 or less for a build that is boosted or overdue.
    float timeLeft = 0;
    /// The gold for finishing it now.
    int costBoost = 0;
};
