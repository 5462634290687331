/*
 * Registers Mask as a component with `inset` as its field.
 */
#include "engine/ui/Mask.h"

COMPONENT(Mask, inset)
