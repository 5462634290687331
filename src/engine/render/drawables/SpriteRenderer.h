#pragma once

#include "engine/render/Drawable.h"
#include "engine/render/textures/Textures.h"

/// A flat picture about its node, upright for whoever looks along the node's z axis. Light does not touch it.
class SpriteRenderer : public Drawable {
public:
    TextureName sprite;
    Color color;
    Vec2 size{1};
    int sortingOrder = 0;
    bool billboard = false; ///< Faces the viewer however its node is turned.
    bool additive = false;

    void Fields(FieldVisitor& v) override;
    void Submit(DrawList& list) override;
};
