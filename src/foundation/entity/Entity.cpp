#include "foundation/entity/Entity.h"

#include "foundation/entity/ComponentEntity.h"

void Entity::Attach(Owned<ComponentEntity> component) {
    component->SetEntity(this);
    comps.push_back(std::move(component));
}

void Entity::RemoveComponent(const ComponentEntity& component) {
    std::erase_if(comps, [&](const auto& held) { return held.get() == &component; });
}

void Entity::Destroy() {
    for (const auto& component : FindCompAll<ComponentEntity>())
        if (component)
            component->Destroy();
    comps.clear();
}
