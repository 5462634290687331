/*
 * Registers the component with its two fields, `numKey` and `kindPlace`.
 */
#include "settlement/buildings/OrvikPlaceForWall.h"

COMPONENT(OrvikPlaceForWall, numKey, kindPlace)
