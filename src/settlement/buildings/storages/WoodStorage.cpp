/*
 * Swaps in a loaded record before the view is initialized from it, and lists the prices for the
 * first eight levels.
 */
#include "settlement/buildings/storages/WoodStorage.h"

COMPONENT_AFTER(WoodStorage, Storehouse, state)

void WoodStorage::SetState(std::shared_ptr<WoodStorageState> newState) {
    state = std::move(newState);
    ShowNewRecord();
}

std::span<const int> WoodStorage::Costs() const {
    static constexpr int costs[] = {200, 1000, 1500, 2000, 2500, 3000, 3500, 4000};
    return costs;
}
