#pragma once

#include "engine/scene/Component.h"
#include "settlement/people/ResourceType.h"

class CitizenResourceWorker;

/// Grain or wood that lies at a workshop until workers have taken it all.
class ResourcePickup : public Component {
public:
    ResourceType resourceType = ResourceType::None;
    int amount = 1;

    /// With the amount taken.
    Event<int, CitizenResourceWorker&> onTake;

    /// All pickups of that good, the oldest first.
    static std::vector<Ref<ResourcePickup>> Lying(ResourceType type);

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;
    void OnDisable() override;

    /// Answers how much the worker got. The last take destroys the node.
    int TakeResource(int requested, CitizenResourceWorker& worker);
};
