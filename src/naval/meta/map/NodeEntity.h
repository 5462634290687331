#pragma once

#include "engine/scene/OwnNode.h"
#include "engine/scene/Templates.h"
#include "foundation/entity/TransformData.h"

namespace Tessaron {

/// An entity on a copy of a template, which ends with it.
class NodeEntity : public Entity {
public:
    NodeEntity(const Ref<Node>& pattern, Vec3 position, const Ref<Node>& world)
        : node(Instantiate(pattern, position, pattern->LocalRotation(), world)),
          place(Add<TransformData>(node)) {}

    const Ref<Node>& Root() const { return node; }
    Vec3 Position() const { return node->Position(); }

protected:
    OwnNode node;
    const Ref<TransformData> place;
};

} // namespace Tessaron
