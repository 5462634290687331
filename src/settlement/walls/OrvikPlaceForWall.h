#pragma once

#include "engine/scene/Component.h"

/// Marks a wall place in the village.
class OrvikPlaceForWall : public Component {
public:
    int numKey = 0;
    std::string kindPlace;

    void Fields(FieldVisitor& v) override;
};
