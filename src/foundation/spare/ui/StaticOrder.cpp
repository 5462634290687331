/*
 * Registers the component that sets its node's sibling index again in each LateUpdate, after the
 * frame's ordinary updates may have added siblings.
 */
#include "foundation/spare/ui/StaticOrder.h"

COMPONENT(StaticOrder, index)
