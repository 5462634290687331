#pragma once

#include "engine/fields/Fields.h"
#include "engine/render/textures/Texture.h"

/// A still picture of a template for the user interface, taken by its own camera without putting it up.
struct Photograph {
    std::string from;
    /// Where given, these go before the camera's.
    std::optional<Vec3> position;
    std::optional<Quat> rotation;
    std::optional<float> fieldOfView;
    Vec2 size{1080, 1920}; ///< At most: it is never taken higher than the display.
    FIELDS(from, position, rotation, fieldOfView, size)

    /// Throws `DataError` unless there is such a template, with a camera.
    void Check() const;
    Texture Take() const;
};
