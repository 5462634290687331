/*
 * Names the fields of the two settings components, and gives a mesh the model listed for a
 * building kind.
 */
#include "battle/sides/buildings/BuildingRenderSettings.h"

#include "engine/core/Strings.h"
#include "platform/Console.h"
#include "screens/notices/FloatingAnimNotifyPool.h"

COMPONENT(BuildingRenderSettings, normalBuildingModel, previewBuildingModel, side1Captured, side2Captured,
          destructionBuilding, modelDesaterSoldierSide1, modelDesaterSoldierSide2, renderImageSide1,
          renderImageSide2, orderDraw, ruin, fires, poolDamageAmount, healthBarSide1, healthBarSide2)
COMPONENT(CollectionBuildingSpriteSettings, sprites)

void CollectionBuildingSpriteSettings::Apply(std::string_view nameKey, const Node& model) const {
    // Only the sought key is lowered, "Building1" to "building1", so the entries must be in lower
    // case already.
    const auto* look = FindBy(sprites, &BuildingSpriteSetting::nameKey, Strings::ToLower(nameKey));
    // The mesh keeps its present model in that case.
    if (!look)
        return Console::Error("There is no model for the building \"{}\".", nameKey);
    model.GetInChildren<MeshRenderer>()->model = look->model;
}
