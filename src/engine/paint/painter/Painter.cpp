/*
 * Turns gradients, blocks, pictures and rays into quads, gathers them in batches and draws each
 * batch as instanced strips from one buffer. Begin sets the viewport and empties the batches, so
 * it comes before painting, and Flush ends it. Drawings are rasterized on first use and kept,
 * small ones in a shared atlas, large ones in textures of their own. A full atlas forces a Flush
 * in the middle of a picture, because quads already gathered point at its old places.
 */
#include "engine/paint/painter/Painter.h"

#include "engine/paint/painter/QuadShaders.h"
#include "platform/images/Svg.h"

namespace {

/// From this area on, a block is cheaper as a frame of four strips around a plain gradient. For smaller ones
/// that would not be worth the draw calls, unless there is nothing inside.
constexpr float largeBlock = 320 * 320, largeHollowBlock = 80 * 80;

constexpr int largestInAtlas = 384;
constexpr int picturesToKeepUnused = 300;

// Rounds after multiplying: red at alpha 0.5 becomes {128, 0, 0, 128}.
Quad::Rgba Premultiplied(Color color) {
    const float alpha = std::clamp(color.a, 0.f, 1.f);
    const auto byte = [&](float part) { return uint8_t(std::clamp(part, 0.f, 1.f) * alpha * 255 + 0.5f); };
    return {byte(color.r), byte(color.g), byte(color.b), byte(1)};
}

bool IsOpaque(const Quad& gradient) {
    return gradient.colors[0][3] == 255 && gradient.colors[1][3] == 255;
}

/// Few sizes, each close enough to the next that plain filtering looks clean.
int DrawingSize(float pixels) {
    // The first size that is not too small wins: 100 gives 128. Above 1536 it is 2048, however
    // much was asked for.
    for (const int size : {32, 48, 64, 96, 128, 192, 256, 384, 512, 768, 1024, 1536})
        if (pixels <= float(size))
            return size;
    return 2048;
}

} // namespace

Painter::Painter(Graphics& graphics, Color ink)
    : graphics(graphics), ink(ink), instances(graphics.MakeBuffer()), glyphAtlas(graphics, Gpu::Format::Red),
      drawingAtlas(graphics, Gpu::Format::Rgba) {}

void Painter::Begin(Gpu::Area area) {
    viewport = area;
    batches.Clear();
    for (auto& [key, drawing] : largeDrawings)
        ++drawing.picturesUnused;
    // Each use sets the count back to 0, so a drawing goes at the 301st Begin in a row without
    // one. The batches are empty by now, so no quad still points at its texture.
    std::erase_if(largeDrawings,
                  [](const auto& each) { return each.second.picturesUnused > picturesToKeepUnused; });
}

void Painter::Flush() {
    allQuads.clear();
    for (const auto& batch : batches.All())
        allQuads.insert(allQuads.end(), batch.quads.begin(), batch.quads.end());
    // All batches share this buffer; `first` below tells each draw call where its quads begin.
    instances->Write(allQuads);

    size_t first = 0;
    for (const auto& [state, quads, covered] : batches.All()) {
        // One translucent quad is enough to need blending for the whole batch.
        const bool opaque = state.kind == QuadKind::Gradient && std::ranges::all_of(quads, IsOpaque);
        Gpu::DrawCall call{.program = &ProgramFor(state.kind),
                           .instances = {instances.get(), sizeof(Quad), QuadShaders::Attributes(), first},
                           .shape = Gpu::Shape::TriangleStrip,
                           .count = 4,
                           .instanceCount = int(quads.size()),
                           .textures = {state.texture},
                           .blend = opaque ? Gpu::Blend::Off : Gpu::Blend::Premultiplied};
        if (state.clip != Screen()) {
            const glm::ivec2 min(glm::round(state.clip.min)), max(glm::round(state.clip.max));
            // The scissor counts from the bottom and clips from the top: in a viewport 400 high at
            // 0, a clip from 0 to 50 gets a scissor that starts at 350.
            call.scissor = {viewport.x + min.x, viewport.y + viewport.height - max.y, max.x - min.x,
                            max.y - min.y};
        }
        call.program->Set("screen", Screen().max);
        graphics.Draw(call);
        first += quads.size();
    }
    // What is painted after a Flush in mid-picture must not draw the earlier quads again.
    batches.Clear();
}

Gpu::Program& Painter::ProgramFor(QuadKind kind) {
    auto& program = programs[size_t(kind)];
    if (!program)
        program = QuadShaders::Make(graphics, kind);
    return *program;
}

// Takes at most six colours, the room in a quad; those not given stay zero.
Quad Painter::QuadFor(const Brush& brush, const Rect& area, std::initializer_list<Color> colors) {
    Quad quad{brush.axisX, brush.axisY, brush.origin, area};
    std::ranges::transform(colors, quad.colors.begin(),
                           [&](Color color) { return Premultiplied(color * brush.tint); });
    return quad;
}

void Painter::Add(const Brush& brush, QuadKind kind, std::span<const Quad> quads,
                  const Gpu::Texture* texture) {
    // Cut to the screen, a wide open clip equals Screen(), so Flush sets no scissor and such quads
    // can share a batch.
    batches.Add({kind, texture, brush.clip.Intersection(Screen())}, quads);
}

void Painter::Gradient(const Brush& brush, const Rect& area, Color top, Color bottom) {
    Quad quad = QuadFor(brush, area, {top, bottom});
    quad.shape = {area.min.y, area.max.y, 0, 0};
    if (!area.IsEmpty())
        Add(brush, QuadKind::Gradient, {&quad, 1});
}

void Painter::Block(const Brush& brush, const Rect& area, const Rect& shown, const BlockLook& look) {
    const Vec2 half = area.Size() / 2.f, center = area.Center();
    // One pixel in the brush's own units. The lower bound keeps a brush scaled to nothing from
    // dividing by zero.
    const float pixel = 1 / std::max(glm::length(brush.axisX), 0.01f);
    // Room for the shadow below and for a soft edge of one pixel all around. From here on
    // coordinates count from the block's centre.
    const Rect covered = Rect{-half, half + Vec2(0, look.drop)}.Grown(pixel).Intersection(
        {shown.min - center, shown.max - center});
    if (area.IsEmpty() || covered.IsEmpty())
        return;
    // Round ends at most: a block of 100 by 40 with radius 30 gets 20.
    const float radius = std::min({look.radius, half.x, half.y});
    Quad quad =
        QuadFor(brush.Moved(center), covered,
                {look.top, look.bottom, look.outlineColor, look.lipColor, look.edgeColor, look.shadowColor});
    quad.shape = {half, radius, look.outline};
    quad.more = {look.lip, look.edge, look.drop, 0};

    // The plain middle leaves out the outline at the sides, the corners above and below, the edge
    // and the lip. At scale 1, a block of 300 by 300 with radius 40, outline 5, lip 10 and edge 6
    // keeps 288 by 202, an area of 58176: too little for a frame unless it is hollow.
    const Vec2 rim = Vec2(look.outline, std::max(radius, look.outline)) + pixel;
    const Rect plain =
        Rect{rim - half + Vec2(0, look.edge), half - rim - Vec2(0, look.lip)}.Intersection(covered);
    const bool upright = brush.axisX.y == 0 && brush.axisY.x == 0; // Turned strips would show their seams.
    const bool hollow = look.top.a <= 0 && look.bottom.a <= 0;
    if (!upright || plain.IsEmpty() ||
        plain.Size().x * plain.Size().y < (hollow ? largeHollowBlock : largeBlock))
        return Add(brush, QuadKind::Block, {&quad, 1});

    // Above, below, left and right. The side strips are only as high as the middle, so nothing
    // overlaps and translucent colours are not blended twice.
    std::array<Quad, 4> frame{quad, quad, quad, quad};
    frame[0].area.max.y = plain.min.y;
    frame[1].area.min.y = plain.max.y;
    frame[2].area = {{covered.min.x, plain.min.y}, {plain.min.x, plain.max.y}};
    frame[3].area = {{plain.max.x, plain.min.y}, {covered.max.x, plain.max.y}};
    quad.area = plain;
    // The gradient still runs over the height of the whole block, not of the middle, so that its
    // colours meet those of the frame.
    quad.shape = {-half.y, half.y, 0, 0};
    if (!hollow)
        Add(brush, QuadKind::Gradient, {&quad, 1});
    Add(brush, QuadKind::Block, frame);
}

void Painter::Picture(const Brush& brush, const Rect& area, const Rect& shown, const PictureSource& source,
                      float radius) {
    const Rect part = area.Intersection(shown);
    if (part.IsEmpty() || !source.texture)
        return;
    const Vec2 center = area.Center(), half = area.Size() / 2.f;
    Quad quad = QuadFor(brush.Moved(center), {part.min - center, part.max - center}, {Color()});
    // The ink takes the tint's alpha but not its colour, so it fades with the picture and is not
    // darkened.
    quad.colors[1] = Premultiplied(ink.WithAlpha(brush.tint.a));
    // Texture units per unit of the area, and the point that lies at its centre. Both come from
    // the whole area, so `shown` crops the picture instead of squeezing it.
    quad.shape = {source.uv.Size() / area.Size(), source.uv.Center()};
    quad.more = {half, std::min({radius, half.x, half.y}), 0};
    Add(brush, QuadKind::Picture, {&quad, 1}, source.texture);
}

void Painter::Rays(const Brush& brush, float radius, int count, float turn) {
    std::vector<Quad> quads;
    for (int i = 0; i < count && radius > 0; ++i) {
        const float angle = glm::radians(turn) + 2 * Math::pi * float(i) / float(count);
        // Each ray fills half of its share of the circle: 12 rays are 15 degrees wide at the rim,
        // with gaps as wide between them. A single ray counts as two here, as the tangent of a
        // quarter turn has no bound.
        const float halfWidth = radius * std::tan(Math::pi / 2 / float(std::max(count, 2)));
        Quad& quad = quads.emplace_back(QuadFor(brush, {{-halfWidth, 0}, {halfWidth, radius}}, {Color()}));
        quad.axisX = brush.axisX * std::cos(angle) + brush.axisY * std::sin(angle);
        quad.axisY = brush.axisY * std::cos(angle) - brush.axisX * std::sin(angle);
        quad.shape = {halfWidth, radius, 0, 0};
    }
    Add(brush, QuadKind::Ray, quads);
}

PictureSource Painter::Drawing(const std::string& source, float pixels) {
    // The text at this address must stay the same while its picture is kept, as nothing compares
    // the contents.
    const DrawingKey key{&source, DrawingSize(pixels)};
    return key.second > largestInAtlas ? FromOwnTexture(key) : FromAtlas(key);
}

PictureSource Painter::FromOwnTexture(const DrawingKey& key) {
    LargeDrawing& drawing = largeDrawings[key];
    if (!drawing.texture) {
        const Pixels picture = Svg::Rasterize(*key.first, key.second, key.second);
        drawing.texture = graphics.MakeTexture({picture.width, picture.height});
        drawing.texture->Write({0, 0, picture.width, picture.height}, picture.bytes.data());
    }
    drawing.picturesUnused = 0;
    return {drawing.texture.get()};
}

PictureSource Painter::FromAtlas(const DrawingKey& key) {
    if (!drawingCells.contains(key)) {
        const Pixels picture = Svg::Rasterize(*key.first, key.second, key.second);
        auto place = drawingAtlas.Add(picture.width, picture.height, picture.bytes.data());
        if (!place) {
            // Flush has to come first: Renew may replace the texture or give the same places to
            // other pictures. The cells are forgotten with it, since their places mean nothing any
            // more.
            Flush();
            drawingAtlas.Renew();
            drawingCells.clear();
            place = drawingAtlas.Add(picture.width, picture.height, picture.bytes.data());
        }
        // The second try counts on an empty atlas having room: 384 pixels and the rim make 386.
        drawingCells[key] = place.value();
    }
    const Gpu::Area& place = drawingCells[key];
    const Vec2 corner(place.x, place.y), size(place.width, place.height);
    return {&drawingAtlas.Content(), {corner / drawingAtlas.Side(), (corner + size) / drawingAtlas.Side()}};
}
