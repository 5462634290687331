/*
 * Shows one avatar's picture, lock and price, and passes a tap on to the manager. The tile keeps
 * only the id and looks the entry up at each refresh, which follows every change of data or gold.
 */
#include "progression/avatars/AvatarSlotUI.h"

#include "engine/ui/controls/Button.h"
#include "progression/avatars/AvatarManager.h"

COMPONENT(AvatarSlotUI, icon, lockOverlay, priceText, selectedBorder)

void AvatarSlotUI::Init(std::string avatarId) {
    id = std::move(avatarId);
    const auto manager = AvatarManager::Instance();
    Refresh();
    GetNode().Get<Button>()->onClick.Replace(*this, [this, manager] { manager->SelectOrUnlock(id); });
    manager->OnDataChanged.Replace(*this, [this] { Refresh(); });
    manager->OnGoldChanged.Replace(*this, [this] { Refresh(); });
}

void AvatarSlotUI::Refresh() {
    const auto manager = AvatarManager::Instance();
    const auto* entry = manager->Find(id);
    if (!entry)
        return;
    icon->sprite = entry->id;
    lockOverlay->SetActive(!entry->unlocked);
    priceText->GetNode().Parent()->SetActive(!entry->unlocked);
    priceText->SetText(std::to_string(entry->cost));
    // With 399 gold a locked avatar for 400 cannot be pressed, while an owned one can at any
    // amount.
    GetNode().Get<Button>()->interactable = manager->CanTake(*entry);
}
