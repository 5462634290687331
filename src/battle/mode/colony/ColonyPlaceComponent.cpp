/*
 * Registers the colony marker and its four fields as a component.
 */
#include "battle/mode/colony/ColonyPlaceComponent.h"

COMPONENT(ColonyPlaceComponent, side, level, baseType, kind)
