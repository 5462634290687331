#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/fields/HexPlace.h"
#include "engine/models/Models.h"
#include "engine/models/Palette.h"

/// A file of data/layouts: the things and the ground of a place, none of which ever moves. Another file may
/// show the same place "from" this one, in other colours and with other models, and add things of its own.
struct SceneryLayout {
    struct Thing {
        ModelName model;
        Vec3 at{0};
        float turn = 0; ///< About y.
        Vec3 scale{1};
        NameIn<PaletteSides> side;
        std::optional<Color> accent;
        FIELDS(model, at, turn, scale, side, accent)
    };

    /// A hexagon of ground and what stands on it: models, each with its turn.
    struct Tile {
        HexPlace hex;
        float y = 0;
        std::optional<Color> accent; ///< In place of the one that the layout gives to all its tiles.
        OrderedMap<ModelName, float> things;
        FIELDS(hex, y, accent, things)
    };

    /// A flat piece of ground in one colour, through points (x, z).
    struct Patch {
        Color color;
        float y = 0;
        std::vector<Vec2> points;
        FIELDS(color, y, points)
    };

    /// Wide ground or water of uneven triangles, each in one of the colours.
    struct Land {
        std::vector<Color> colors;
        Vec2 from{0}, to{0};
        float y = 0;
        float cell = 1.5f;
        /// Further than `flatWidth` from x = 0 it rises by `slope`.
        float flatWidth = 0, slope = 0;
        FIELDS(colors, from, to, y, cell, flatWidth, slope)
    };

    std::string from;
    /// What takes the place of the other layout's colours of the ground, and of its models. An empty name
    /// leaves the thing out.
    OrderedMap<std::string, Color> colors;
    OrderedMap<ModelName, ModelName> models;

    std::vector<Land> lands;
    std::vector<Patch> patches;
    Thing tile; ///< What every tile looks like.
    std::vector<Tile> tiles;
    std::vector<Thing> things;
    FIELDS(from, colors, models, lands, patches, tile, tiles, things)
};
