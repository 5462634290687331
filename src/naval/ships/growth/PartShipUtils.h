#pragma once

#include "player/parts/SlotFilling.h"

namespace Tessaron {

/// The rules of upgrading ships: parts fill a slot, and a full slot may buy its next rank. Nothing here
/// saves.
class PartShipUtils {
public:
    using Unit = GroupUnitInfo::Unit;
    using OnFull = SlotFilling::OnFull;

    /// The rules of `tables/ship-upgrades.json`.
    static const PartShipUtils& Instance();

    /// -1 for an unknown slot.
    int MaxRankForSlot(std::string_view slot) const;
    /// -1 for an unknown slot, below rank 1 and past the last.
    int MaxPartsForRank(std::string_view ship, std::string_view slot, int rank) const;
    /// The gold for one rank; 0 for an unknown slot.
    int CostSetupPart(std::string_view tagPart, int diffPrice) const;

    /// Moves one part, or up to five of a large stack, into their slot, and answers how many.
    int SetupPart2(PartShipData* part, Unit& unit, const OnFull& newRank = {}) const;
    /// Moves a single part. An empty stack counts as success.
    bool SetupPart(PartShipData* part, Unit& unit, const OnFull& newRank = {}) const;
    /// A slot without parts gives up those of its last rank; the stack gets only what the slot had.
    bool UnsetupPart(PartShipData* part, Unit& unit, int count = 1) const;

    /// The rank that the slot of this part could buy now, or 0.
    int NextRank(const Unit* unit, std::string_view partTag) const;
    /// Raises the slot to its `NextRank` and answers that.
    int UpRank(Unit* unit, std::string_view partTag) const;

    /// A unit without slots gets them, at the ranks that go with the experience; the others are lowered to
    /// the last ranks.
    static void CheckSlots(GroupUnitInfo& units, int expPlayer);
    void LowerToLastRanks(Unit& unit) const;

    /// For the check of a table.
    static void Check(const PartShipUtils& rules);
    FIELDS(slots, rankPartsForOldUser, takeExplosionBack)

private:
    struct SlotRules {
        std::vector<std::string> tags;
        int costSetupPart = 0;
        /// The parts from each rank to the next; the last number holds for all further ranks.
        std::vector<int> parts;
        int ranks = 0;

        FIELDS(tags, costSetupPart, parts, ranks)
    };
    struct StartRank {
        int rank = 0;
        int belowExp = 0;

        FIELDS(rank, belowExp)
    };

    const SlotRules* RulesOf(std::string_view tag) const;
    SlotFilling FillingOf(Unit& unit, std::string_view tag) const;
    SlotFilling FillingFor(const PartShipData& part, Unit& unit) const;

    std::vector<SlotRules> slots;
    std::vector<StartRank> rankPartsForOldUser;
    /// The only kinds that give "explosion" parts back; without a list, all do.
    std::vector<std::string> takeExplosionBack;
};

/// The same rules over the earlier, smaller tables of `tables/ship-upgrades-old.json`.
struct PartShipUtilsOld {
    static const PartShipUtils& Instance();
};

} // namespace Tessaron
