#pragma once

#include "engine/scene/Node.h"

/// Keeps its node at one place among its siblings, whatever is added around it.
class StaticOrder : public Component {
public:
    int index = 0;

    void Fields(FieldVisitor& v) override;
    void LateUpdate() override { GetNode().SetSiblingIndex(index); }
};
