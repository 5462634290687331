#pragma once

#include "engine/scene/Node.h"

/// Marks one part of a model, so that a hit on its collider leads to whose it is: `part->Owner.As<ISide>()`.
class PartObject : public Component {
public:
    std::string tag;
    Ref<Tracked> Owner;

    void Fields(FieldVisitor& v) override;
    Ref<Node> Transform() const { return GetNode(); }
};
