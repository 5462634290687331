/*
 * Registers Button, which raises `onClick` when Control lets a click act.
 */
#include "engine/ui/controls/Button.h"

REGISTER_COMPONENT(Button);
