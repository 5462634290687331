#pragma once

#include "app/analytics/EventParameters.h"

/// Stands in for the third analytics service, which the game calls directly: `The<GameEventsService>()`.
/// Before the player has consented it is not initialised, and drops what it is told.
class GameEventsService {
public:
    void Initialize() { initialized = true; }
    bool IsInitialized() const { return initialized; }

    /// The value is a text or a number.
    void Custom(const std::string& name, Json value = {}) const;
    /// A stage of an environment such as "Battle" or "Tutorial" is completed.
    void Progression(const std::string& environment, const std::string& stage) const;
    void AdRevenue(const std::string& adType, const std::string& provider, const std::string& unit,
                   double revenue) const;
    void Purchase(const std::string& productID, const std::string& currency, double price) const;

private:
    bool initialized = false;
};
