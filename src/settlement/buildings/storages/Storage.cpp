/*
 * Connects the bread store's saved state, prices and tutorial action to the common `Storehouse`.
 */
#include "settlement/buildings/storages/Storage.h"

#include "screens/registry/GameRegister.h"

COMPONENT_AFTER(Storage, Storehouse, state)

void Storage::SetState(std::shared_ptr<StorageState> newState) {
    // Replaced before the display is renewed, because `Record` reads from it.
    state = std::move(newState);
    ShowNewRecord();
}

std::span<const int> Storage::Costs() const {
    static constexpr int costs[] = {200, 600, 800, 1000, 1500, 2000, 2500, 3000};
    return costs;
}

void Storage::OnUpgraded() {
    The<GameRegister>().Post(TutorialActions::UpgradeStorage);
}
