/*
 * Registers Height as a component with `is` as its field.
 */
#include "engine/ui/Height.h"

COMPONENT(Height, is)
