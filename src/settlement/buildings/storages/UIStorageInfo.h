#pragma once

#include "settlement/buildings/UIBuildingInfo.h"

class ProgressBarRectMask2D;
class Storehouse;

/// The panel of the bread storage or of the wood storage. The gate button and the roll button make way for
/// it.
class UIStorageInfo : public UIBuildingInfo {
public:
    /// Shows the stock and the capacity.
    Required<ProgressBarRectMask2D> barCapacity;
    Required<TextExtended> textNextCapacity;

    Ref<Storehouse> storage; ///< Set by whoever opens the panel.

    void Fields(FieldVisitor& v) override;

    void ShowInfo() override;
    void HideInfo() override;

private:
    static void VisibleGachaButtons(bool visible);

    int Level() const override;
    std::optional<int> NextLevelCost() const override;
    bool Upgrade() override;
    void ShowValues() override;
};
