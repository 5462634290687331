#include "battle/sides/buildings/BuildingRenderSettings.h"

#include "screens/notices/FloatingAnimNotifyPool.h"

COMPONENT(BuildingRenderSettings, normalBuildingModel, previewBuildingModel, side1Captured, side2Captured,
          destructionBuilding, modelDesaterSoldierSide1, modelDesaterSoldierSide2, renderImageSide1,
          renderImageSide2, orderDraw, ruin, fires, poolDamageAmount)
