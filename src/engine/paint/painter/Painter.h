#pragma once

#include "engine/paint/painter/Atlas.h"
#include "engine/paint/painter/Looks.h"
#include "engine/paint/painter/QuadBatches.h"
#include "engine/text/ShapedText.h"

#include <map>
#include <unordered_map>

/// Where and how something is painted: from its own coordinates to pixels (y down in both), tinted and
/// clipped.
struct Brush {
    Vec2 axisX{1, 0}, axisY{0, 1}, origin{0};
    Color tint;
    Rect clip{Vec2(-1e6f), Vec2(1e6f)}; ///< In pixels.
    float sharpness = 1; ///< Pixels to the unit when nothing is being scaled: drawings are made for this.
    Color textTint;

    Brush Moved(Vec2 by) const {
        Brush moved = *this;
        moved.origin += axisX * by.x + axisY * by.y;
        return moved;
    }
};

/// A part of a texture whose colours are multiplied by their alpha.
struct PictureSource {
    const Gpu::Texture* texture = nullptr;
    Rect uv{Vec2(0), Vec2(1)}; ///< `min` is the picture's upper left.
};

/// Paints the flat things of one picture, later ones over earlier ones.
class Painter {
public:
    /// `ink` outlines text; no tint makes a picture darker than that, so that the outlines of icons keep
    /// their colour.
    Painter(Graphics& graphics, Color ink);

    /// `area` is the part of the current target that is being drawn into.
    void Begin(Gpu::Area area);
    /// Draws what was painted so far.
    void Flush();
    Rect Screen() const { return {Vec2(0), Vec2(viewport.width, viewport.height)}; }

    void Gradient(const Brush& brush, const Rect& area, Color top, Color bottom);
    /// Of this and of a picture only the part inside `shown` is painted.
    void Block(const Brush& brush, const Rect& area, const Rect& shown, const BlockLook& look);
    void Picture(const Brush& brush, const Rect& area, const Rect& shown, const PictureSource& source,
                 float radius = 0);
    /// The block's upper left lies at the brush's origin.
    void Text(const Brush& brush, const TextBlock& text, const TextLook& look);
    /// One glyph with a finer outline than text has.
    void Sign(const Brush& brush, const TextBlock::Glyph& glyph, const TextLook& look);
    /// A fan around the brush's origin that fades towards its rim.
    void Rays(const Brush& brush, float radius, int count, float turn);

    /// An SVG drawing, good for a longer side of that many pixels. `source` is known by its address. What is
    /// answered holds until the next one is asked for.
    PictureSource Drawing(const std::string& source, float pixels);

private:
    struct GlyphCell {
        Gpu::Area place;
        Vec2 corner{0};
    };

    /// A drawing that would crowd the others out of the atlas.
    struct LargeDrawing {
        std::unique_ptr<Gpu::Texture> texture;
        int picturesUnused = 0;
    };
    using DrawingKey = std::pair<const std::string*, int>;

    PictureSource FromAtlas(const DrawingKey& key);
    PictureSource FromOwnTexture(const DrawingKey& key);
    static Quad QuadFor(const Brush& brush, const Rect& area, std::initializer_list<Color> colors);
    void Add(const Brush& brush, QuadKind kind, std::span<const Quad> quads,
             const Gpu::Texture* texture = nullptr);
    void LoadGlyphs(std::span<const TextBlock::Glyph> glyphs);
    void AddOutline(const Brush& brush, const TextBlock::Glyph& glyph, float grow, float drop, float alpha);
    bool LoadGlyph(GlyphId glyph);
    void AddGlyph(const Brush& brush, const TextBlock::Glyph& glyph, float grow, float drop, Color color);
    Gpu::Program& ProgramFor(QuadKind kind);

    Graphics& graphics;
    Color ink;
    Gpu::Area viewport;
    std::array<std::unique_ptr<Gpu::Program>, size_t(QuadKind::Count)> programs;
    std::unique_ptr<Gpu::Buffer> instances;
    QuadBatches batches;
    std::vector<Quad> glyphQuads, allQuads;

    Atlas glyphAtlas, drawingAtlas;
    std::unordered_map<GlyphId, GlyphCell> glyphCells;
    std::map<DrawingKey, Gpu::Area> drawingCells;
    std::map<DrawingKey, LargeDrawing> largeDrawings;
};
