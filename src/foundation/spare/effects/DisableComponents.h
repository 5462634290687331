#pragma once

#include "engine/scene/Node.h"

/// Strips nodes to bare shells that keep their place and still report their destruction.
class DisableComponents : public Component {
public:
    std::vector<Ref<Node>> objects;

    void Fields(FieldVisitor& v) override;
    void Start() override;
};
