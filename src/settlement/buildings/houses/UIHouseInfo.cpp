/*
 * Supplies the house's part of the building panel: level, price, purchase and the texts.
 * Everything is read from `house` and `manager`, so both must be set before the panel asks.
 */
#include "settlement/buildings/houses/UIHouseInfo.h"

#include "engine/paint/Label.h"
#include "engine/scene/Node.h"
#include "foundation/ui/elements/TextExtended.h"
#include "platform/Console.h"
#include "settlement/buildings/houses/House.h"

COMPONENT_AFTER(UIHouseInfo, UIBuildingInfo, textInterval, textNextInterval, about)

int UIHouseInfo::Level() const {
    return house->state->currentLevel;
}

std::optional<int> UIHouseInfo::NextLevelCost() const {
    // No price at all, rather than 0, stands for the highest level.
    return house->HasNextLevel() ? std::optional(house->CostUpgrade()) : std::nullopt;
}

bool UIHouseInfo::Upgrade() {
    if (house->UpgradeHouse())
        return true;
    Console::Info("Cannot upgrade (insufficient gold or max level).");
    return false;
}

void UIHouseInfo::ShowValues() {
    // In a full village the description gives way to the notice that it is full.
    about->SetKey(manager->IsFull() ? "Village.Full" : "Village.HouseDsc");
    textInterval->AddValue(Math::RoundToInt(house->GetSpawnInterval()));
    textNextInterval->AddValue(Math::RoundToInt(house->GetSpawnInterval(Level() + 1)));
}
