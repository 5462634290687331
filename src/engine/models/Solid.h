#pragma once

#include "engine/models/ModelPart.h"

/// The bare shape of a part, before it is placed and coloured.
struct Solid {
    struct Face {
        std::vector<Vec3> corners; ///< `Polygon::Normal` of them points outwards.
        float shade = 1;
    };

    /// A coarse solid has no bevels and fewer sides. Throws `ModelError` for a shape that does not exist or
    /// has the wrong number of sizes.
    static Solid Of(const ModelPart& part, bool coarse = false);

    std::vector<Face> faces;
};
