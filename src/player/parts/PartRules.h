#pragma once

#include "player/parts/SlotFilling.h"

/// The rules of upgrading units: parts fill a slot, and a full slot may buy its next rank. Each game has a
/// table of them. Nothing here saves.
class PartRules {
public:
    using Unit = GroupUnitInfo::Unit;
    /// Told that a slot has become full, with the rank that it still has.
    using OnFull = SlotFilling::OnFull;

    /// Knows armour in any case.
    static std::string ConvertPartIDtoSlotName(std::string_view partID);

    /// -1 for an unknown slot.
    int MaxRankForSlot(std::string_view slot) const;
    /// -1 for an unknown slot, below rank 1 and past the last.
    int MaxPartsForRank(std::string_view kind, std::string_view slot, int rank) const;
    /// The gold for one rank; 0 for an unknown slot.
    int CostSetupPart(std::string_view slot, int diffPrice) const;

    /// Moves one part, or up to five of a large stack, into their slot, and answers how many.
    int SetupPart2(PartShipData* part, Unit& unit, const OnFull& newRank = {}) const;
    /// Moves a single part, whatever the ranks of the other slots. An empty stack counts as success.
    bool SetupPart(PartShipData* part, Unit& unit, const OnFull& newRank = {}) const;
    /// Undoes `SetupPart2`, given what that answered. A slot without parts gives up those of its last rank;
    /// the stack gets only what the slot had.
    bool UnsetupPart(PartShipData* part, Unit& unit, int count = 1) const;

    /// How many parts the slot of this part still takes before it can buy its next rank.
    int PartsMissing(Unit unit, std::string_view partTag) const { return FillingOf(unit, partTag).Missing(); }
    /// The rank that the slot of this part could buy now, or 0.
    int NextRank(const Unit* unit, std::string_view partTag) const;
    /// Whether the slot of these parts could reach its next rank with them and that gold. False without
    /// parts.
    bool CanPayRank(Unit unit, const PartShipData* parts, int gold, int diffPrice) const;
    /// Raises the slot to its `NextRank` and answers that.
    int UpRank(Unit* unit, std::string_view partTag) const;

    /// Where attack and defence of a unit without slots begin.
    int StartRank(int experience) const;

    /// For the check of a table.
    static void Check(const PartRules& rules);
    FIELDS(slots, lowestFirst, explosionFor, explosionBackFrom, rankPartsForOldUser)

private:
    struct SlotRules {
        std::vector<std::string> tags;
        int costSetupPart = 0;
        /// The parts from each rank to the next; the last number holds for all further ranks.
        std::vector<int> ranksRquires;
        int ranks = 0;

        FIELDS(tags, costSetupPart, ranksRquires, ranks)
    };
    struct StartingRank {
        int rank = 0;
        int belowExp = 0;

        FIELDS(rank, belowExp)
    };

    const SlotRules* RulesOf(std::string_view slot) const;
    SlotFilling FillingOf(Unit& unit, std::string_view partID) const;
    bool Takes(const PartShipData& part, const Unit& unit) const;
    bool HasRankBelow(Unit& unit, int rank) const;

    std::vector<SlotRules> slots;
    /// A slot takes no parts while another that the unit's kind uses has a lower rank.
    bool lowestFirst = false;
    /// Explosives would fill the attack slot of any unit: these alone take them, and only those of the second
    /// list give them back. Without a list, all do.
    std::vector<std::string> explosionFor, explosionBackFrom;
    std::vector<StartingRank> rankPartsForOldUser;
};
