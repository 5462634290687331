#pragma once

#include "engine/scene/Component.h"

/// Strikes a text out of its node's name.
class RemoveStringFromName : public Component {
public:
    std::string data = "(Clone)";

    void Fields(FieldVisitor& v) override;
    void Start() override;
};
