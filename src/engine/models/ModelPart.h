#pragma once

#include "engine/core/Math.h"

#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

struct ModelError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// One solid of a model as its recipe words it, in hundredths of a unit and right-handed. The notation is
/// described in data/models/README.md.
struct ModelPart {
    struct Row {
        int count = 1;
        Vec3 step{0};
    };

    /// Reads parts that are divided by ";". Throws `ModelError`, which quotes the faulty part.
    static std::vector<ModelPart> Parse(std::string_view recipe);

    /// Where each copy of the solid goes.
    std::vector<Mat4> Placements() const;

    std::string text;
    std::string shape;
    std::vector<float> sizes;
    std::vector<Vec2> outline;
    std::string name; ///< The colour; for `use` the other model.
    Vec3 place{0};
    Vec3 turn{0};
    Vec3 scale{1};
    std::optional<float> bevel;
    std::vector<Row> rows;
    int ring = 1;
    bool mirrorX = false, mirrorZ = false;
    bool smooth = false, open = false, scattered = false;
};
