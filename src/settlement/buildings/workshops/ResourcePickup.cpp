/*
 * Hands out a pickup's goods in parts and keeps it listed in the registry while it is enabled,
 * which is how workshops find what lies on the ground.
 */
#include "settlement/buildings/workshops/ResourcePickup.h"

#include "engine/scene/Node.h"
#include "screens/registry/GameRegister.h"

COMPONENT(ResourcePickup, resourceType, amount)

std::vector<Ref<ResourcePickup>> ResourcePickup::Lying(ResourceType type) {
    return The<GameRegister>().Objects.Gets<ResourcePickup>(
        [type](const ResourcePickup& pickup) { return pickup.resourceType == type && pickup.amount > 0; });
}

void ResourcePickup::OnEnable() {
    The<GameRegister>().Objects.Registry(*this);
}

void ResourcePickup::OnDisable() {
    The<GameRegister>().Objects.Unregistry(*this);
}

int ResourcePickup::TakeResource(int requested, CitizenResourceWorker& worker) {
    const int taken = std::min(requested, amount);
    // Lowered before the event, so listeners see what is left. With 3 lying, a request for 5 takes
    // 3, tells the listeners, and then destroys the node.
    amount -= taken;
    onTake.Raise(taken, worker);
    if (amount < 1)
        GetNode().Destroy();
    return taken;
}
