/*
 * Derives card prices, worker places, capacity and worker efficiency from a slot's level.
 * Levelling up is shared by the slot kinds, which supply their own card and price. Prices are
 * looked up by the present level, while places and capacity count the steps reached so far.
 */
#include "progression/production/GachaSlot.h"

#include <span>

namespace {

// Indexed by the present level: a tool at level 1 pays the second entry, 4, and a worker 3.
constexpr int toolCards[] = {3, 4, 5, 7, 8}, toolCardsLater = 15;
constexpr int workerCards[] = {1, 3, 4, 5}, workerCardsLater = 5;
constexpr float efficiencyPerLevel = 0.05f;

/// A new tool has two worker places and a capacity of two; each of these levels adds one.
constexpr int firstWorkerPlaces = 2, levelsWithWorkerPlace[] = {2, 6, 20, 50, 100};
constexpr int firstCapacity = 2, levelsWithCapacity[] = {2, 3, 5, 10, 20, 50, 100, 200};

// Levels outside the table, negative ones included, cost the later price: a tool at level 5 pays
// 15.
int CardsAt(int level, std::span<const int> table, int later) {
    return level >= 0 && level < std::ssize(table) ? table[static_cast<size_t>(level)] : later;
}

// Counts the steps at or below the level, so the list must ascend. Level 6 reaches 2 and 6, which
// makes 2 + 2 = 4 worker places.
int StepsReached(int level, std::span<const int> steps) {
    return static_cast<int>(std::ranges::upper_bound(steps, level) - steps.begin());
}

} // namespace

bool GachaSlot::CanLevelUp(const IGachaUserExtended& user) const {
    return Level < MaxLevel && user.GetCardCount(CardId()) >= CardsNeededForNextLevel();
}

bool GachaSlot::ApplyLevelUp(IGachaUserExtended& user) {
    // The price is read and paid before Level changes, since the price depends on Level.
    if (!CanLevelUp(user) || !user.RemoveCards(CardId(), CardsNeededForNextLevel()))
        return false;
    ++Level;
    return true;
}

int GearSlot::CardsNeededForNextLevel() const {
    return CardsAt(Level, toolCards, toolCardsLater);
}

int GearSlot::MaxWorkers(int level) {
    return firstWorkerPlaces + StepsReached(level, levelsWithWorkerPlace);
}

int GearSlot::Capacity(int level) {
    return firstCapacity + StepsReached(level, levelsWithCapacity);
}

int WorkerSlot::CardsNeededForNextLevel() const {
    return CardsAt(Level, workerCards, workerCardsLater);
}

float WorkerSlot::EfficiencyMultiplier() const {
    return 1 + efficiencyPerLevel * static_cast<float>(Level);
}
