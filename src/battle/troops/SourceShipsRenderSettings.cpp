/*
 * Registers two components, each with `peopleResourceSettings` as its single field.
 */
#include "battle/troops/SourceShipsRenderSettings.h"

COMPONENT(SourceShipsRenderSettings, peopleResourceSettings)
COMPONENT(SourceTroopsRenderSettings, peopleResourceSettings)
