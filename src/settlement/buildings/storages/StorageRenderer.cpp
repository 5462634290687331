/*
 * Shows a storehouse's level and stock, and opens its panel at a tap. It reads the `Storehouse` on
 * its node in each frame, so nobody has to report a change of stock; only the models wait for a
 * change of level. The panel is created at the first tap and used again later.
 */
#include "settlement/buildings/storages/StorageRenderer.h"

#include "engine/scene/Templates.h"
#include "foundation/ui/elements/TextExtended.h"
#include "progression/production/WorldTap.h"
#include "settlement/buildings/GoodsPile.h"
#include "settlement/buildings/storages/Storehouse.h"
#include "settlement/buildings/storages/UIStorageInfo.h"
#include "settlement/state/SettlementManager.h"

COMPONENT(StorageRenderer, storeLevelModels, previewModel, pile, stockPerPiece, maxVisualForLevel,
          specialFullEffect, upgradeMarker, textStock, uiInfoTemplate, offsetForCameraTarget)

void StorageRenderer::Awake() {
    storage = GetNode().Get<Storehouse>();
    GetNode().GetOrAdd<WorldTap>()->onTap.Add(*this, [this] { ShowStorageUI(); });
}

void StorageRenderer::Init() {
    // Forgets the level shown, so that the `Update` below sets the models even if the level is the
    // same as before.
    previousLevel = 0;
    Update();
}

void StorageRenderer::Update() {
    // Stores the new level and compares the old one in a single step.
    if (std::exchange(previousLevel, storage->Level()) != storage->Level())
        UpdateStorageModel();
    UpdateStockVisual();
    UpdateUpgradeMarker();
}

void StorageRenderer::UpdateStorageModel() const {
    for (size_t i = 0; i < storeLevelModels.size(); ++i)
        storeLevelModels[i]->SetActive(i == ModelIndex());
    if (previewModel)
        previewModel->SetActive(storeLevelModels.empty());
}

void StorageRenderer::UpdateStockVisual() const {
    const size_t model = ModelIndex();
    const int stock = storage->Stock();
    // Whole pieces only: a stock of 25 at 10 a piece shows 2. The level's maximum limits the pile,
    // and a model without an entry shows none.
    if (pile)
        pile->Show(std::min(Math::FloorToInt(static_cast<float>(stock) / stockPerPiece),
                            model < maxVisualForLevel.size() ? maxVisualForLevel[model] : 0));
    if (textStock)
        textStock->AddValue(stock);
    if (specialFullEffect)
        specialFullEffect->SetActive(stock >= storage->Capacity());
}

void StorageRenderer::UpdateUpgradeMarker() const {
    if (upgradeMarker)
        upgradeMarker->SetActive(storage->CanUpgrade());
}

void StorageRenderer::ShowStorageUI() {
    const auto manager = storage->manager;
    // A tap while the panel is open changes nothing.
    if (!uiInfoTemplate || !manager->uiCanvas || (uiInstance && uiInstance->GetNode().ActiveSelf()))
        return;
    manager->MakeWayForPanel();
    if (!uiInstance) {
        uiInstance = Instantiate(uiInfoTemplate, manager->uiCanvas)->Get<UIStorageInfo>();
        // Both are set before `ShowInfo`, and only once, since the panel stays with this
        // storehouse.
        uiInstance->manager = manager;
        uiInstance->storage = storage;
    }
    uiInstance->ShowInfo();
    uiInstance->LookAt(GetNode().Position() + offsetForCameraTarget);
}

size_t StorageRenderer::ModelIndex() const {
    // Levels count from 1, and those beyond the last model keep it: level 5 with 3 models gives
    // index 2. Without models the result wraps to the largest `size_t`, which matches no model and
    // lies beyond `maxVisualForLevel`.
    return std::min(static_cast<size_t>(storage->Level()), storeLevelModels.size()) - 1;
}
