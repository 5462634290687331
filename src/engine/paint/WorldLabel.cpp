/*
 * Draws text, and a block behind it if a style is set, where the node's position falls on the
 * screen. While enabled, the label is on the list of the interface pass. Painting lays the text
 * out in units of the font size, and one scale then turns these into pixels.
 */
#include "engine/paint/WorldLabel.h"

#include "engine/Display.h"
#include "engine/data/ColorNames.h"
#include "engine/paint/InterfacePass.h"
#include "engine/paint/painter/Painter.h"
#include "engine/render/Camera.h"
#include "engine/scene/Node.h"

REGISTER_COMPONENT(WorldLabel);

namespace {

constexpr Vec2 page{1080, 1920};
/// Around the text on a block, in em.
constexpr Vec2 padding{0.9f, 0.26f};

} // namespace

WorldLabel::WorldLabel() : color(Colors::paper) {
    outlined = true;
}

void WorldLabel::Fields(FieldVisitor& v) {
    WordingFields(v);
    v.All("color, worldSize, maxWidth, style", color, worldSize, maxWidth, style);
}

void WorldLabel::OnEnable() {
    The<InterfacePass>().worldLabels.emplace_back(this);
}

void WorldLabel::OnDisable() {
    // The pass may be gone before the label is. References that have become empty are swept out
    // along the way.
    if (auto* pass = TheIfAny<InterfacePass>())
        std::erase_if(pass->worldLabels, [this](const auto& label) { return !label || label.Get() == this; });
}

float WorldLabel::PixelsPerUnit(const Camera& camera) const {
    const Node& node = GetNode();
    if (worldSize <= 0) {
        // The tighter side decides: on a display of 540 by 1920 the scale is min(0.5, 1) = 0.5,
        // times the node's own.
        const Vec2 scale = The<Display>().size / page;
        return std::min(scale.x, scale.y) * node.LocalScale().y;
    }
    // Projects a second point, one type height further up as the camera sees it. If the two lie 80
    // pixels apart and the font size is 40, a unit is 2 pixels. Screen y grows downwards, hence
    // position minus top.
    const Vec3 top = node.Position() + camera.GetNode().Up() * worldSize * node.LossyScale().y;
    return (camera.WorldToScreenPoint(node.Position()).y - camera.WorldToScreenPoint(top).y) / fontSize;
}

void WorldLabel::Paint(Painter& painter, const Camera& camera) const {
    const TextBlock& block = Block({});
    // With a maxWidth of 200, a block 400 wide is drawn at half size.
    const float shrink = maxWidth > 0 && block.size.x > maxWidth ? maxWidth / block.size.x : 1;
    const float scale = PixelsPerUnit(camera) * shrink;
    if (block.glyphs.empty() || scale <= 0)
        return;
    // The label's alpha goes into the brush, so that block and text fade together. The text itself
    // is passed with alpha 1, or it would fade twice.
    const Brush brush{
        {scale, 0}, {0, scale}, camera.WorldToScreenPoint(GetNode().Position()), Color().WithAlpha(color.a)};
    if (!style.empty()) {
        BlockLook look = The<BoxStyles>().Get(style);
        const Vec2 size = block.size + padding * fontSize;
        look.radius = size.y;
        look.outline = std::min(look.outline, 4.f);
        look.lip /= 2;
        look.drop = 0;
        // At least as wide as it is high, so that a single letter does not get a narrow upright
        // block. The block sits half a lip lower than the text.
        painter.Block(brush, Rect::Around({0, look.lip / 2}, {std::max(size.x, size.y), size.y}),
                      Rect::Everything(), look);
    }
    painter.Text(brush.Moved(-block.size / 2.f), block, {color.WithAlpha(1), outlined});
}
