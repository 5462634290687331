#pragma once

#include "engine/fields/NameIn.h"
#include "engine/paint/Fillable.h"
#include "engine/paint/Sprites.h"

#include <memory>

class Texture;

/// An icon, a sign, or the picture of a troop or a good.
class Image : public Fillable {
public:
    /// What a picture does with a rectangle of another shape.
    enum class Fit { Inside, Cover, Stretch };

    SpriteName sprite;
    /// Shown instead while it is not empty.
    SpriteName overrideSprite;
    /// Goes before both: what code or a camera has drawn.
    std::shared_ptr<const Texture> texture;

    Fit fit = Fit::Inside;
    float radius = 0;
    /// For signs of the symbol font; drawings bring their own outline.
    bool outlined = true;

    void Fields(FieldVisitor& v) override;
    float WishedWidth() override;
    float HeightFor(float width) override;
    void Paint(Painter& painter, const Brush& brush, const Rect& area) override;

    const std::string& ShownSprite() const { return overrideSprite.empty() ? sprite : overrideSprite; }

private:
    Rect Fitted(const Rect& area, Vec2 shape) const;
    void PaintSymbol(Painter& painter, Brush brush, const Rect& area, GlyphId symbol) const;
};
