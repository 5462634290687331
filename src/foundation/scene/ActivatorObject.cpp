/*
 * Registers the component, so that scene data can name it.
 */
#include "foundation/scene/ActivatorObject.h"

REGISTER_COMPONENT(ActivatorObject);
