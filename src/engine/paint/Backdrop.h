#pragma once

#include "engine/fields/NameIn.h"
#include "engine/paint/BoxStyles.h"
#include "engine/paint/Paintable.h"

/// Covers the whole screen behind its node, however that is placed or scaled: the darkening behind a window,
/// the sky behind a page. What an opaque one covers is not even drawn.
class Backdrop : public Paintable {
public:
    NameIn<BoxStyles> style = "shade";

    Backdrop() { solid = true; }

    void Fields(FieldVisitor& v) override;
    bool Covers(Vec2) override { return true; }
    void Paint(Painter& painter, const Brush& brush, const Rect& area) override;

    bool IsOpaque() const;
};
