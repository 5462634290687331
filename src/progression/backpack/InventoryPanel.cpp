/*
 * Shows the backpack's two tabs, cards and parts, with one routine for both. Each tab first
 * gathers its stacks of id and count, and `ShowTab` then switches the grids and builds the tiles
 * anew. Nothing updates an open tab, so a change in the player's stock is seen when a tab is next
 * shown.
 */
#include "progression/backpack/InventoryPanel.h"

#include "engine/paint/Box.h"
#include "engine/scene/Templates.h"
#include "player/GameData.h"
#include "player/cards/GachaUser.h"
#include "progression/backpack/CardItemView.h"
#include "progression/heroes/CardSpriteDB.h"
#include "screens/blockers/ClickBlockers.h"

COMPONENT(InventoryPanel, openCardsButton, openEquipButton, closeButton, gridCards, gridEquip, cardPrefab,
          equipPrefab, emptyNote)

namespace {

// `Open` and `Close` have to pass the same name, so that the block that one sets is the one that
// the other lifts.
constexpr const char* blockerOfBackpack = "unknown";

void MarkChosenTab(const Button& tab, bool chosen) {
    if (const auto box = tab.GetNode().Get<Box>())
        box->style = chosen ? "blue" : "grey";
}

} // namespace

void InventoryPanel::Awake() {
    openCardsButton->onClick.Add(*this, [this] { ShowCardsTab(); });
    openEquipButton->onClick.Add(*this, [this] { ShowEquipTab(); });
    closeButton->onClick.Add(*this, [this] { Close(); });
}

void InventoryPanel::Open() {
    GetNode().SetActive(true);
    // Each opening starts on the cards, whichever tab was left open.
    ShowCardsTab();
    ClickBlockers::EnableBlockClick3D(blockerOfBackpack);
}

void InventoryPanel::Close() {
    GetNode().SetActive(false);
    ClickBlockers::DisableBlockClick3D(blockerOfBackpack);
}

void InventoryPanel::ShowCardsTab() {
    std::vector<PartShipData> stacks;
    // Without a registered player the list stays empty, and the tab shows just its note.
    if (const auto user = The<GameData>().Objects.Get<GachaUser>())
        for (const auto& [id, count] : user->Cards)
            stacks.push_back({id, count});
    ShowTab(true, stacks);
}

void InventoryPanel::ShowEquipTab() {
    ShowTab(false, userInfo ? userInfo->PartsShip : std::vector<PartShipData>());
}

// Only the grid of the chosen tab is rebuilt; the other is hidden and keeps its old tiles until
// its turn.
void InventoryPanel::ShowTab(bool cards, const std::vector<PartShipData>& stacks) {
    gridCards->SetActive(cards);
    gridEquip->SetActive(!cards);
    MarkChosenTab(*openCardsButton, cards);
    MarkChosenTab(*openEquipButton, !cards);

    const Ref<Node> grid = cards ? gridCards : gridEquip;
    for (Node& tile : grid->Children())
        tile.Destroy();
    for (const auto& [id, count] : stacks) {
        // A card that is used up can stay in the player's list with a count of 0.
        if (count <= 0)
            continue;
        const auto tile = Instantiate(cards ? cardPrefab : equipPrefab, grid);
        tile->SetActive(true);
        tile->Get<CardItemView>()->Init(id, CardSpriteDB::GetSprite(id), count);
    }
    // Asks the grid and not `stacks`, which may hold nothing but stacks of zero that got no tile.
    if (emptyNote)
        emptyNote->SetActive(grid->ChildCount() == 0);
}
