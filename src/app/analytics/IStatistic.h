#pragma once

#include "engine/core/OrderedMap.h"

#include <optional>
#include <string>

enum class CategoryEvent { Device, Log, User, GameDesign, Monetization, Virality, Transaction };

/// Where the game reports what the player does.
class IStatistic {
public:
    using Labels = OrderedMap<std::string, std::string>;

    virtual ~IStatistic() = default;

    virtual void UserProperty(const std::string& nameProperty, const std::string& valueProperty) = 0;
    virtual void ActionEvent(CategoryEvent category, const std::string& action) = 0;
    virtual void ActionEvent(CategoryEvent category, const std::string& action,
                             const std::optional<Labels>& label) = 0;
    /// The player has agreed to being counted.
    virtual void SetUserConsent() = 0;
};
