/*
 * Registers `DestroyNotificator` as a component and does nothing else.
 */
#include "foundation/misc/DestroyNotificator.h"

REGISTER_COMPONENT(DestroyNotificator);
