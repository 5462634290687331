/*
 * Names the fields through which the settings of a card and of the bar are visited.
 */
#include "battle/sides/cards/SlotUnitsSettings.h"

COMPONENT(SlotUnitsSettings, price, count, noMany, resourcesProgress, icon, icon2, icon3, selectAndDrag,
          button, shipMarker, tutorialBuildingShip)
COMPONENT(TroopsBuilderRenderSettings, canvasName, icons, slot, spawnPlacesRender, showPower, secondsToHint)
