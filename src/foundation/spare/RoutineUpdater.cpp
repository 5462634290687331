/*
 * Makes the otherwise empty component known to the component registry.
 */
#include "foundation/spare/RoutineUpdater.h"

REGISTER_COMPONENT(RoutineUpdater);
