#pragma once

#include "engine/core/Color.h"
#include "engine/ui/UiComponent.h"

/// Something that is seen in a rectangle of the interface. A node may have several, later over earlier.
class Graphic : public UiComponent {
public:
    /// Tints all of it.
    Color color;
    /// Whether the pointer stops here instead of reaching what lies behind. Controls need no such graphic.
    bool solid = false;

    void Fields(FieldVisitor& v) override { v.All("color, solid", color, solid); }

    // Its wishes, for a rectangle that is as large as its content. They must not ask for any place or size.
    virtual float WishedWidth() { return 0; }
    virtual float LeastWidth() { return WishedWidth(); }
    virtual float HeightFor(float /*width*/) { return 0; }

    virtual bool Covers(Vec2 screenPoint) { return GetRect().Contains(screenPoint); }
};
