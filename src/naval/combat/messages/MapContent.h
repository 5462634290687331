/*
 * Describes what stands on the strategy map as plain records, together with the numbers under
 * which their members are packed. Each derived record lists its own members only and names its
 * parent in `Base`, from which the common ones come, while `kindNumber` tells the kinds apart. The
 * numbers tie the packed text to the members, so a member can move within `numbered` or be renamed
 * along with its uses, but a changed number no longer fits text packed before.
 */
#pragma once

#include "naval/combat/packing/Numbered.h"
#include "platform/time/DateTime.h"

#include <optional>
#include <string>
#include <variant>
#include <vector>

namespace Tessaron::StrategyMapData {

/// What everything on the strategy map has. The service gives `KindID` and `State` their meaning.
struct IMapContentSnapshot {
    // A 0 is not packed, so with a default of 0 it reads back unchanged.
    int ID = 0;
    std::optional<std::string> KindID;
    uint8_t State = 0;
    std::vector<int> Subsnapshots;

    static constexpr std::tuple numbered{
        Numbered{1, &IMapContentSnapshot::ID}, Numbered{2, &IMapContentSnapshot::KindID},
        Numbered{3, &IMapContentSnapshot::State}, Numbered{4, &IMapContentSnapshot::Subsnapshots}};
};

struct MapSnapshot : IMapContentSnapshot {
    std::vector<int> territories;

    using Base = IMapContentSnapshot;
    static constexpr uint32_t kindNumber = 100;
    // This hides the parent's `numbered`, so a walk over the whole record has to go through `Base`
    // as well.
    static constexpr std::tuple numbered{Numbered{10, &MapSnapshot::territories}};
};

// A brace list fills the base first and then the members in order: `{{7, "troop", 1}, 1.f, 3}`
// sets health 1 and territory 3. Moving a member shifts such values.
struct TroopSnapshot : IMapContentSnapshot {
    float health = 0;
    int Territory = 0;
    std::optional<std::string> owner;
    int tries = 0;

    using Base = IMapContentSnapshot;
    static constexpr uint32_t kindNumber = 101;
    // The numbers may have gaps; 12 is not used here.
    static constexpr std::tuple numbered{
        Numbered{10, &TroopSnapshot::health}, Numbered{11, &TroopSnapshot::Territory},
        Numbered{13, &TroopSnapshot::owner}, Numbered{14, &TroopSnapshot::tries}};
};

struct TerritorySnapshot : IMapContentSnapshot {
    std::vector<int> Territores, Contents;
    std::optional<std::string> owner;
    int idComplex = 0;

    using Base = IMapContentSnapshot;
    static constexpr uint32_t kindNumber = 102;
    static constexpr std::tuple numbered{
        Numbered{10, &TerritorySnapshot::Territores}, Numbered{11, &TerritorySnapshot::Contents},
        Numbered{13, &TerritorySnapshot::owner}, Numbered{14, &TerritorySnapshot::idComplex}};
};

struct BuilderSnapshot : IMapContentSnapshot {
    struct TaskProduction {
        std::optional<std::string> Owner;
        DateTime StartTimeProduction, FinishTimeProduction;
        int Iteration = 0;
        bool ReleaseResource = false;

        // A task is packed as an element of its builder's list, not as a content, so it has
        // neither `Base` nor `kindNumber`.
        static constexpr std::tuple numbered{
            Numbered{100, &TaskProduction::Owner}, Numbered{101, &TaskProduction::StartTimeProduction},
            Numbered{102, &TaskProduction::FinishTimeProduction}, Numbered{103, &TaskProduction::Iteration},
            Numbered{104, &TaskProduction::ReleaseResource}};
    };

    int Territory = 0;
    std::vector<TaskProduction> TasksProduction;

    using Base = IMapContentSnapshot;
    static constexpr uint32_t kindNumber = 103;
    static constexpr std::tuple numbered{Numbered{11, &BuilderSnapshot::Territory},
                                         Numbered{13, &BuilderSnapshot::TasksProduction}};
};

/// A content of a kind that we do not know keeps its common members.
using MapContent =
    std::variant<IMapContentSnapshot, MapSnapshot, TroopSnapshot, TerritorySnapshot, BuilderSnapshot>;

} // namespace Tessaron::StrategyMapData
