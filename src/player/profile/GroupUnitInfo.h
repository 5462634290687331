#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/fields/Fields.h"

/// An army: one unit for each kind of troop.
struct GroupUnitInfo {
    struct Slot {
        int currentRank = 0;
        int countDetails = 0; ///< Parts placed towards the next rank.

        FIELDS(currentRank, countDetails)
    };

    /// A kind of troop and its upgrades. It lacks the slots that its kind does not use.
    struct Unit {
        static constexpr const char* armorSlotName = "armor";

        std::string id;
        int expUnblock = 0;
        std::optional<Slot> defence;
        std::optional<Slot> speed;
        std::optional<Slot> rotate;
        std::optional<Slot> attackSide; ///< Answers to "attack" and to "explosion".
        std::optional<Slot> capture;
        std::optional<Slot> armor;
        std::optional<Slot> reload;

        /// All kinds of armour share one slot; every other part is named after its slot.
        static std::string ConvertPartIDtoSlotName(std::string_view partID);

        /// All eight slot names, with null for a slot that the unit lacks.
        OrderedMap<std::string, Slot*> GetDictionary();
        /// Null for a slot that the unit lacks; throws `std::out_of_range` for a part that fits no slot at
        /// all.
        Slot* GetSlot(std::string_view partID);
        const Slot* GetSlot(std::string_view partID) const;
        /// Throws `std::invalid_argument` for anything but the name of a slot.
        void SetSlot(std::string_view nameSlot, std::optional<Slot> slot);
        /// Of all its slots together.
        int TotalRank() const;

        FIELDS(id, expUnblock, defence, speed, rotate, attackSide, capture, armor, reload)
    };

    std::vector<Unit> Units;

    /// Case does not count. Null for a troop that the army lacks.
    Unit* Find(std::string_view id);
    const Unit* Find(std::string_view id) const;
    /// The kinds of the army, in lower case.
    std::vector<std::string> Ids() const;

    FIELDS(Units)
};

struct FleetInfo {
    GroupUnitInfo units;

    FIELDS(units)
};
