#pragma once

#include "settlement/buildings/UIBuildingInfo.h"

class House;

/// The panel of a house.
class UIHouseInfo : public UIBuildingInfo {
public:
    /// The seconds that a settler takes, now and at the next level.
    Required<TextExtended> textInterval, textNextInterval;

    Ref<House> house; ///< Set by whoever opens the panel.

    void Fields(FieldVisitor& v) override;

private:
    int Level() const override;
    std::optional<int> NextLevelCost() const override;
    bool Upgrade() override;
    void ShowValues() override;
};
