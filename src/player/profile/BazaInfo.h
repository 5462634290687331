#pragma once

#include "engine/core/Find.h"
#include "engine/fields/Fields.h"
#include "platform/time/DateTime.h"

/// What stands on the building places of a player's base, and what is being built there.
struct BazaInfo {
    struct Upgrade {
        std::string id;
        DateTime timeStart; ///< UTC.
        float totalDurationSeconds = 0;

        FIELDS(id, timeStart, totalDurationSeconds)
    };

    struct Structure {
        std::string id; ///< Empty while the first thing on this place is being built.
        int place = 0;
        std::optional<Upgrade> upgrade;

        FIELDS(id, place, upgrade)
    };

    std::vector<Structure> Structures;

    /// Null for an empty place.
    Structure* At(int place) { return FindBy(Structures, &Structure::place, place); }
    const Structure* At(int place) const { return FindBy(Structures, &Structure::place, place); }

    FIELDS(Structures)
};
