#pragma once

#include "settlement/buildings/UIBuildingInfo.h"

class House;
class Label;

/// The panel of a house.
class UIHouseInfo : public UIBuildingInfo {
public:
    /// The seconds that a settler takes, now and at the next level.
    Required<TextExtended> textInterval, textNextInterval;
    Required<Label> about;

    Ref<House> house; ///< Set by whoever opens the panel.

    void Fields(FieldVisitor& v) override;

private:
    int Level() const override;
    std::optional<int> NextLevelCost() const override;
    bool Upgrade() override;
    void ShowValues() override;
};
