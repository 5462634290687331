/*
 * Registers the component that holds a battlefield's variants of tower places.
 */
#include "battle/VariantBattlefield.h"

REGISTER_COMPONENT(VariantBattlefield);
