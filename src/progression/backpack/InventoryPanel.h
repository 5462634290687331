#pragma once

#include "engine/ui/controls/Button.h"
#include "player/profile/CommanderInfo.h"

/// The backpack: the player's cards on one tab and their troop parts on the other, as they are when a tab is
/// shown. It is on the root of the screen "Inventory".
class InventoryPanel : public Component {
public:
    Required<Button> openCardsButton, openEquipButton, closeButton;
    Required<Node> gridCards, gridEquip, cardPrefab, equipPrefab;
    /// Shown on a tab without tiles.
    Ref<Node> emptyNote;
    /// To be set before each opening.
    std::shared_ptr<CommanderInfo> userInfo;

    void Fields(FieldVisitor& v) override;
    void Awake() override;

    /// While it is open, taps do not reach the world.
    void Open();
    void Close();
    void ShowCardsTab();
    void ShowEquipTab();

private:
    void ShowTab(bool cards, const std::vector<PartShipData>& stacks);
};
