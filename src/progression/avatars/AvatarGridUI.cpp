/*
 * Fills a grid with one tile per avatar and marks the chosen one. News of changed data builds all
 * tiles anew, while news of a changed choice only moves the mark over the tiles that are there. It
 * listens to the manager only between `OnEnable` and `OnDisable`.
 */
#include "progression/avatars/AvatarGridUI.h"

#include "engine/scene/Templates.h"
#include "progression/avatars/AvatarManager.h"

COMPONENT(AvatarGridUI, gridParent, slotPrefab)

void AvatarGridUI::OnEnable() {
    if (const auto manager = AvatarManager::Instance()) {
        manager->OnDataChanged.Add(*this, [this] { Rebuild(); });
        manager->OnSelectionChanged.Add(*this, [this](int) { RefreshSelection(); });
    }
}

void AvatarGridUI::OnDisable() {
    if (const auto manager = AvatarManager::Instance()) {
        manager->OnDataChanged.RemoveAllOf(*this);
        manager->OnSelectionChanged.RemoveAllOf(*this);
    }
}

void AvatarGridUI::Rebuild() {
    for (Node& tile : gridParent->Children())
        tile.Destroy();
    // Goes with the tiles just destroyed, so that `RefreshSelection` does not reach for them.
    slots.clear();
    const auto manager = AvatarManager::Instance();
    if (!manager)
        return;
    for (const auto& entry : manager->GetAvatars()) {
        const auto tile = Instantiate(slotPrefab, gridParent);
        tile->name = entry.id;
        tile->SetActive(true);
        (slots[entry.id] = tile->Get<AvatarSlotUI>())->Init(entry.id);
    }
    // A fresh tile's `Init` does not touch its border, so the mark has to be set again here.
    RefreshSelection();
}

void AvatarGridUI::RefreshSelection() {
    const std::string chosen = AvatarManager::Instance()->GetSprite();
    for (const auto& [id, slot] : slots)
        slot->SetSelected(id == chosen);
}
