/*
 * Registers `RegistryObjects` as a component with its `objectsForActivate` field, on top of
 * `TaggedMarker`.
 */
#include "app/scene/RegistryObjects.h"

COMPONENT_AFTER(RegistryObjects, TaggedMarker, objectsForActivate)
