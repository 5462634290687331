#pragma once

#include "engine/core/Event.h"
#include "settlement/construction/UpgradeState.h"

/// A screen on which builds are started, counted down and boosted, as the link to the server sees it.
class BuildScreen : public Tracked {
public:
    /// With the number of the place and its kind.
    Event<int, const std::string&> onSelectPlace;
    /// With the number of the place and the id of the level.
    Event<int, const std::string&> onUpgradeStart, onUpgradeFinished;
    Event<const UpgradeState&> onBoost;

    /// Opens the panel of a running build, and counts it down unless that is under way.
    virtual void RunUpgrade(const UpgradeState& state) = 0;
    /// Closes the panels and stops the countdown of the selected place.
    virtual void Reset() = 0;
    /// Shows that a boost was refused.
    virtual void ShowNoResource() = 0;
    /// The price for skipping the whole build of that level.
    virtual int GetCostBoost(const std::string& id) const = 0;

protected:
    /// Once a second of a build: the tip that leads to the boost tells how long the builders still need.
    static void TellTimeLeft(float seconds);
};
