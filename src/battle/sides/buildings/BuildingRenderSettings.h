#pragma once

#include "engine/render/Livery.h"
#include "engine/render/Textures.h"
#include "foundation/effects/EffectCompoundSettings.h"

class FloatingAnimNotifyPool;

/// The looks of the building on one place of a colony.
class BuildingRenderSettings : public Component {
public:
    Ref<Node> normalBuildingModel;
    /// Shown instead while the building has no side.
    Ref<Node> previewBuildingModel;
    Ref<EffectCompoundSettings> side1Captured, side2Captured;
    Ref<EffectCompoundSettings> destructionBuilding;
    /// The soldiers that run at the buildings; those of a colony's first place serve all.
    Ref<Node> modelDesaterSoldierSide1, modelDesaterSoldierSide2;
    /// The colours of the two sides.
    NameIn<PaletteSides> renderImageSide1 = "blue", renderImageSide2 = "red";
    /// For the flat pictures in the model.
    int orderDraw = 0;

    /// What is left after the destruction; it takes the colours of the conqueror.
    Ref<Node> ruin;
    /// Lit one after another as the health falls.
    std::vector<Ref<Node>> fires;
    Ref<FloatingAnimNotifyPool> poolDamageAmount;

    void Fields(FieldVisitor& v) override;
};

struct BuildingSpriteSetting {
    std::string nameKey;
    TextureName spriteIso, spriteTopSide1, spriteTopSide2;
    int orderDraw = 0;
    FIELDS(nameKey, spriteIso, spriteTopSide1, spriteTopSide2, orderDraw)
};

/// Flat pictures for kinds of buildings.
using CollectionBuildingSpriteSettings = std::vector<BuildingSpriteSetting>;
