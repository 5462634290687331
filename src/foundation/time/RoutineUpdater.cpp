/*
 * Registers `RoutineUpdater` as a component, and does nothing else.
 */
#include "foundation/time/RoutineUpdater.h"

REGISTER_COMPONENT(RoutineUpdater);
