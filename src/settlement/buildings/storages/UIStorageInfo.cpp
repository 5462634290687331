/*
 * Fills the shared building panel with the numbers of one storage and passes purchases on to it.
 * The storage must be set before the panel asks for a level, a price or values. Showing and hiding
 * switch the two buttons under the same blocker type, so both calls must stay paired.
 */
#include "settlement/buildings/storages/UIStorageInfo.h"

#include "engine/scene/Node.h"
#include "foundation/ui/elements/TextExtended.h"
#include "progression/cards/GachaButton.h"
#include "screens/widgets/ProgressBarRectMask2D.h"
#include "screens/widgets/VisibilityGate.h"
#include "settlement/buildings/storages/Storehouse.h"
#include "settlement/people/CitizenWaveSpawner.h"

COMPONENT_AFTER(UIStorageInfo, UIBuildingInfo, barCapacity, textNextCapacity)

void UIStorageInfo::ShowInfo() {
    UIBuildingInfo::ShowInfo();
    VisibleGachaButtons(false);
}

void UIStorageInfo::HideInfo() {
    VisibleGachaButtons(true);
    UIBuildingInfo::HideInfo();
}

void UIStorageInfo::VisibleGachaButtons(bool visible) {
    CitizenWaveSpawner::ShowButton(visible, BlockerType::Store);
    GachaButton::ShowButton(visible, BlockerType::Store);
}

int UIStorageInfo::Level() const {
    return storage->Level();
}

std::optional<int> UIStorageInfo::NextLevelCost() const {
    return storage->HasNextLevel() ? std::optional(storage->GetCostUpgrade(Level())) : std::nullopt;
}

bool UIStorageInfo::Upgrade() {
    return storage->UpgradeStorage();
}

void UIStorageInfo::ShowValues() {
    barCapacity->SetProgress(storage->Stock(), storage->Capacity());
    // Shows the gain, not the new total: wood at level 2 gives 900 - 600 = 300.
    textNextCapacity->AddValue(storage->GetCapacity(Level() + 1) - storage->Capacity());
}
