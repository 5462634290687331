/*
 * Registers the map's scene entry, with its own fields after those of `EntityDataRts`.
 */
#include "naval/combat/map/DrelmachRts.h"

namespace Tessaron {

COMPONENT_AFTER(DrelmachRts, EntityDataRts, drelmachModeData, cameraSettings)

} // namespace Tessaron
