#pragma once

#include "engine/render/drawables/Livery.h"
#include "engine/render/drawables/MeshRenderer.h"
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
    /// Float over a building that is hurt, until it falls.
    Ref<Node> healthBarSide1, healthBarSide2;

    void Fields(FieldVisitor& v) override;
};

struct BuildingSpriteSetting {
    std::string nameKey; ///< In lower case.
    ModelName model;

    FIELDS(nameKey, model)
};

/// Beside the places of a colony: a model for each kind of building. Without it every place keeps its own.
class CollectionBuildingSpriteSettings : public Component {
public:
    std::vector<BuildingSpriteSetting> sprites;

    void Fields(FieldVisitor& v) override;

    /// Gives the mesh of the node the model of that kind. An unknown kind is logged.
    void Apply(std::string_view nameKey, const Node& model) const;
};
