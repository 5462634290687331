/*
 * Registers the component, whose whole behaviour stands in its header.
 */
#include "debug/console/DebugDraw.h"

REGISTER_COMPONENT(DebugDraw);
