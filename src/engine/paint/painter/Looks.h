#pragma once

#include "engine/core/Color.h"

/// A rounded block: a shadow, an outline, and inside it a face with a light upper edge and a dark lower lip.
struct BlockLook {
    Color top, bottom, outlineColor, lipColor, edgeColor, shadowColor;
    float radius = 0, outline = 0, lip = 0, edge = 0, drop = 0;
};

struct TextLook {
    Color color;
    bool outlined = false;
};
