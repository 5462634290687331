/*
 * Sets up `PartObject` as a component with `tag` as its listed field.
 */
#include "foundation/impact/PartObject.h"

COMPONENT(PartObject, tag)
