/*
 * Registers `ActivatorObject` as a component and does nothing else.
 */
#include "foundation/misc/ActivatorObject.h"

REGISTER_COMPONENT(ActivatorObject);
