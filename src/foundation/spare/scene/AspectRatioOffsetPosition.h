#pragma once

#include "engine/scene/Node.h"

/// Shifts its node once on a wide display.
class AspectRatioOffsetPosition : public Component {
public:
    /// Compared with how many whole times the height goes into the width.
    float aspectRatioIsGreate = 0;
    Vec3 offsetLocalPosition{0};

    void Fields(FieldVisitor& v) override;
    void Start() override;
};
