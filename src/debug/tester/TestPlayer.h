#pragma once

#include "player/profile/CommanderInfo.h"

/// A prepared player, who stands in for one that a development server would copy.
struct TestPlayer {
    std::shared_ptr<const CommanderInfo> profile;
    /// The unlocked items that the first lobby still has to present.
    std::vector<std::string> unannounced;
    int placeOfBestWall = 0; ///< The last kind of all stands there; 0 for nowhere.
    FIELDS(profile, unannounced, placeOfBestWall)

    /// Throws `std::out_of_range` for an unknown name.
    static const TestPlayer& Named(const std::string& name);
    /// Saves the profile as that of this device's player.
    void Store(const std::string& id, const std::string& name) const;
    void ForgetAnnouncements() const;
};
