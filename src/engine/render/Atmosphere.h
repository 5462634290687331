#pragma once

#include "engine/fields/Fields.h"

/// The light that comes from everywhere, and the fog. `The<Atmosphere>()` is the one in force.
struct Atmosphere {
    Color sky = Color::Hex(0xC8DDFF);     ///< Falls on what faces up,
    Color equator = Color::Hex(0xE8C9A0); ///< and this on what faces down; walls get half of each.
    float ambient = .5f;
    bool fog = false;
    Color fogColor = Color::Hex(0xD3ECEF);
    float fogStart = 35, fogEnd = 48;
    FIELDS(sky, equator, ambient, fog, fogColor, fogStart, fogEnd)
};

struct Sunlight {
    Vec3 toSun{-5.5f, 9, -3.5f}; ///< Of any length.
    Color color = Color::Hex(0xFFEBC6);
    float intensity = .98f;
    bool shadows = true;
    /// How many times larger than the battlefield its world is built: the extents of the shadows follow.
    float worldScale = 1;
};
