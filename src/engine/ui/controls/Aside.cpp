/*
 * Registers Aside, a mark without fields or behaviour.
 */
#include "engine/ui/controls/Aside.h"

REGISTER_COMPONENT(Aside);
