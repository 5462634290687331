#pragma once

#include "engine/core/Math.h"
#include "engine/data/DataRecords.h"
#include "engine/paint/Sprites.h"
#include "engine/scene/TemplateName.h"
#include "engine/text/Localization.h"

/// All that is said of one kind of ship: a file of `data/kinds/ships`.
struct ShipRecord : DataRecord {
    /// A part that it takes, and so a row of its page.
    struct Upgrade {
        std::string part;
        std::string raises;        ///< The number that grows, where its name is not that of the part.
        NameIn<Localization> name; ///< Where the row is not named after the part.
        FIELDS(part, raises, name)
    };

    NameIn<Localization> name, about;
    SpriteName portrait, portraitRed;
    TemplateName model, marker;

    int group = 0;            ///< From 1 to 3. An attack takes one ship of each.
    int price = 0;            ///< In people.
    int unlocksAt = 0;        ///< In experience.
    int counter = -1;         ///< Its place among the counts of use in saves.
    Vec3 room{1, 1.8f, 2.3f}; ///< The box that it needs to be launched.

    std::vector<Upgrade> upgrades;
    int upgradedAtRank = 70; ///< With so many ranks in all, no tip asks the player to upgrade it any more.

    /// What it sails and fights with, over the numbers that all ships share.
    Json numbers;

    FIELDS(id, name, about, portrait, portraitRed, model, marker, group, price, unlocksAt, counter, room,
           upgrades, upgradedAtRank, numbers)

    /// Null for a part that it does not take.
    const Upgrade* UpgradeBy(std::string_view part) const;
    /// Its name in capitals.
    std::string Title() const;
};

/// Ships stand in the order in which the player gets them.
bool StandsBefore(const ShipRecord& one, const ShipRecord& other);
