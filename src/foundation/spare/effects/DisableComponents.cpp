/*
 * On start, destroys the components of the listed nodes except arrangers and destroy notificators;
 * the nodes themselves stay.
 */
#include "foundation/spare/effects/DisableComponents.h"

#include "foundation/scene/DestroyNotificator.h"

COMPONENT(DisableComponents, objects)

void DisableComponents::Start() {
    for (const auto& object : objects) {
        if (!object)
            continue;
        for (const auto& component : object->GetAll<Component>())
            if (component && !component.As<Arranger>() && !component.As<DestroyNotificator>())
                component->Destroy();
    }
}
