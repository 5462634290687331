#pragma once

#include "settlement/walls/ColonyUpgradeData.h"

/// What the player has too little of for a level of a wall.
struct WallShortage {
    bool experience, wood, citizens;

    WallShortage(const WallUpgradeInfoData& level, int64_t ownExperience, int ownWood, int freeCitizens)
        : experience(ownExperience < level.requiredExp), wood(ownWood < level.requireWood),
          citizens(freeCitizens < level.requireCitizen) {}

    bool operator==(const WallShortage&) const = default;
    bool Any() const { return experience || wood || citizens; }
};
