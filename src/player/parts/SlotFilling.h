#pragma once

#include "player/profile/GroupUnitInfo.h"
#include "player/profile/PartShipData.h"

#include <functional>

/// One upgrade slot on its way to the next rank, for troops and ships alike.
struct SlotFilling {
    /// Told that the slot has become full, with the rank that it still has.
    using OnFull = std::function<void(int currentRank)>;
    /// The parts that it takes to reach a rank; -1 where there is no such rank.
    using PartsForRank = std::function<int(int rank)>;

    GroupUnitInfo::Slot* slot; ///< Null where the unit lacks it.
    PartsForRank partsForRank;

    int Missing() const;
    /// The rank that it could buy now, or 0.
    int NextRank() const;
    /// Moves one part, or up to five of a large stack, into the slot, and answers how many.
    int TakeBatch(PartShipData& stack, const OnFull& onFull) const;
    /// False where it is full, or the stack is empty.
    bool TakeOne(PartShipData& stack, const OnFull& onFull) const;
    /// A slot without parts gives up those of its last rank; the stack gets only what the slot had.
    void GiveBack(PartShipData& stack, int count) const;

private:
    int Need() const { return slot ? partsForRank(slot->currentRank + 1) : -1; }
    int Take(PartShipData& stack, int count, const OnFull& onFull) const;
};
