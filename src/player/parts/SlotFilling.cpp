/*
 * Moves parts between a player's stack and one upgrade slot. Taking counts parts towards the next
 * rank but leaves the rank itself alone; giving back can lower it. Both ways of taking go through
 * `Take`, which checks stock and room first and calls `onFull` when its parts fill the slot.
 */
#include "player/parts/SlotFilling.h"

int SlotFilling::Missing() const {
    return Need() < 0 ? 0 : std::max(0, Need() - slot->countDetails);
}

int SlotFilling::NextRank() const {
    return Need() >= 0 && Missing() == 0 ? slot->currentRank + 1 : 0;
}

int SlotFilling::Take(PartShipData& stack, int count, const OnFull& onFull) const {
    if (stack.Count < 1 || Missing() == 0)
        return 0;
    slot->countDetails += count;
    stack.Count -= count;
    if (onFull && Missing() == 0)
        onFull(slot->currentRank);
    return count;
}

int SlotFilling::TakeBatch(PartShipData& stack, const OnFull& onFull) const {
    constexpr int batchFromNeed = 10, largestBatch = 5;
    // A need of 12 with 7 missing and 20 in the stack moves 5; with 3 missing it moves 3. Because
    // fewer are missing than the stack holds, a batch can neither overfill the slot nor overdraw
    // the stack.
    const bool inBatches = Need() >= batchFromNeed && Missing() < stack.Count;
    return Take(stack, inBatches ? std::min(Missing(), largestBatch) : 1, onFull);
}

bool SlotFilling::TakeOne(PartShipData& stack, const OnFull& onFull) const {
    return Take(stack, 1, onFull) > 0;
}

void SlotFilling::GiveBack(PartShipData& stack, int count) const {
    for (; count > 0 && (slot->countDetails > 0 || slot->currentRank > 0); --count) {
        // An empty slot at rank 2 falls to rank 1 but holds all the parts that rank 2 took, so the
        // next line has one to remove.
        if (slot->countDetails <= 0)
            slot->countDetails = partsForRank(slot->currentRank--);
        --slot->countDetails;
        ++stack.Count;
    }
}
