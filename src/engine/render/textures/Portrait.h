#pragma once

#include "engine/models/Models.h"
#include "engine/models/Palette.h"
#include "engine/render/textures/Texture.h"

/// How a model or a template sits for its picture in the user interface.
struct Portrait {
    ModelName model;
    std::string from; ///< A template, in place of a model.
    NameIn<PaletteSides> side = "blue";
    std::optional<Color> accent, hair;
    float turn = 16;  ///< From facing the viewer towards the picture's right.
    float pitch = 10; ///< How far the viewer looks down.
    /// What is in the middle, and how many units the picture is high; unless given, all of the sitter fits.
    std::optional<Vec3> center;
    std::optional<float> height;
    int size = 384; ///< On a full-sized display; a smaller one takes it smaller.
    FIELDS(model, from, side, accent, hair, turn, pitch, center, height, size)

    /// Square, without a background.
    Texture Take() const;
};
