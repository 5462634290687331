#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

class GoodsPile;
class Storehouse;
class TextExtended;
class UIStorageInfo;

/// Shows either storage: the model of its level, a pile as large as its stock, and whether it can be
/// enlarged. A tap opens its panel.
class StorageRenderer : public Component {
public:
    /// From level 1 on; the last one serves all later levels.
    std::vector<Ref<Node>> storeLevelModels;
    /// Shown where there are no others.
    Ref<Node> previewModel;
    Ref<GoodsPile> pile;
    /// How much of the stock one piece of the pile stands for.
    float stockPerPiece = 1;
    /// The most pieces for each of the models.
    std::vector<int> maxVisualForLevel;
    Ref<Node> specialFullEffect, upgradeMarker;
    Ref<TextExtended> textStock;
    Ref<Node> uiInfoTemplate;
    Vec3 offsetForCameraTarget{0.2f, 0, 2};

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void Update() override;

    void Init();
    void ShowStorageUI();

private:
    void UpdateStorageModel() const;
    void UpdateStockVisual() const;
    void UpdateUpgradeMarker() const;
    size_t ModelIndex() const;

    Ref<Storehouse> storage;
    Ref<UIStorageInfo> uiInstance; ///< The panel, once it has been opened.
    int previousLevel = 0;
};
