/*
 * Registers `ReceiveDisaster` as a component and holds no logic of its own.
 */
#include "battle/sides/strikes/ReceiveDisaster.h"

REGISTER_COMPONENT(ReceiveDisaster);
