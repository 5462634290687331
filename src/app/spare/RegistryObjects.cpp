/*
 * Registers the component with its node list, building on `TaggedMarker`.
 */
#include "app/spare/RegistryObjects.h"

COMPONENT_AFTER(RegistryObjects, TaggedMarker, objectsForActivate)
