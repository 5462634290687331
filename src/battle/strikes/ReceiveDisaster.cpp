/*
 * Registers ReceiveDisaster as a component; its event needs no code here.
 */
#include "battle/strikes/ReceiveDisaster.h"

REGISTER_COMPONENT(ReceiveDisaster);
