/*
 * Registers the component that raises an event at its end.
 */
#include "foundation/scene/DestroyNotificator.h"

REGISTER_COMPONENT(DestroyNotificator);
