#pragma once

#include "engine/scene/Node.h"

/// Keeps a part of a tip, such as its hand, over a thing of the world, however the camera moves.
class TipPointer : public Component {
public:
    Ref<Node> target;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override { LateUpdate(); }
    void LateUpdate() override;
};
