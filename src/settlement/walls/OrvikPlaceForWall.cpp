/*
 * Lists the fields that a wall place marker gives its visitors.
 */
#include "settlement/walls/OrvikPlaceForWall.h"

COMPONENT(OrvikPlaceForWall, numKey, kindPlace)
