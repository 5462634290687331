#pragma once

#include "foundation/entity/TransformData.h"
#include "naval/ships/PartData.h"
#include "naval/ships/arms/IArmament.h"

namespace Tessaron {

/// One entity for each node of a name on a model, with that node as its `TransformData`.
class GroupEntitiesComponent : public ComponentEntity {
public:
    GroupEntitiesComponent(const GroupEntitiesData& data, const Node& model) {
        for (const auto& node : NodesNamed(model, data.nameObject))
            entities.emplace_back(Make<Entity>())->Add<TransformData>(node);
    }

    const OwnedList<Entity>& Entities() const { return entities; }

private:
    OwnedList<Entity> entities;
};

} // namespace Tessaron
