#pragma once

#include "engine/fields/Fields.h"
#include "engine/render/Texture.h"

/// A still picture of a scene for the user interface, taken by the scene's own camera without putting it up.
struct Photograph {
    std::string scene;
    std::string from; ///< A template, in place of a scene.
    /// Where given, these go before the camera's.
    std::optional<Vec3> position;
    std::optional<Quat> rotation;
    std::optional<float> fieldOfView;
    Vec2 size{1080, 1920}; ///< At most: it is never taken higher than the display.
    FIELDS(scene, from, position, rotation, fieldOfView, size)

    /// Throws `DataError` unless there is such a scene, with a camera.
    void Check() const;
    Texture Take() const;
};
