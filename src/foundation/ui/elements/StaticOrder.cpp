/*
 * Registers the component `StaticOrder` with its one data field, `index`.
 */
#include "foundation/ui/elements/StaticOrder.h"

COMPONENT(StaticOrder, index)
