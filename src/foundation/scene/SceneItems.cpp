/*
 * Lists the fields that each scene item component shows to visitors.
 */
#include "foundation/scene/SceneItems.h"

COMPONENT(PlaceOfEntity, kindID)
COMPONENT(WorldBaseRenderData, objectTemplate)
COMPONENT(EntityDataRts, kindID)
COMPONENT_AFTER(UISettings, EntityDataRts, objectTemplate)
