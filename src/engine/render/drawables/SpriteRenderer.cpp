/*
 * Draws a named texture on a flat square, unlit and visible from both sides; an empty name draws
 * nothing.
 */
#include "engine/render/drawables/SpriteRenderer.h"

#include "engine/render/DrawList.h"
#include "engine/scene/Node.h"

namespace {

// One square serves all sprites; their size comes from the placement.
struct SpriteSquare {
    Mesh mesh = Mesh::Square();
};

} // namespace

COMPONENT(SpriteRenderer, sprite, color, size, sortingOrder, billboard, additive)

void SpriteRenderer::Submit(DrawList& list) {
    if (sprite.empty())
        return;
    const Node& node = GetNode();
    // Takes the rotation of the view being drawn, which need not be the main camera's.
    const Quat rotation = billboard ? list.View().rotation : node.Rotation();
    const DrawList::Style style{.mesh = &The<SpriteSquare>().mesh,
                                .texture = &The<Textures>().Get(sprite),
                                .unlit = true,
                                .additive = additive,
                                .twoSided = true};
    // A size of 2,1 on a node scaled by 3 stretches the square by 6 and 3.
    list.Add(style, Math::Compose(node.Position(), rotation, node.LossyScale() * Vec3(size, 1)),
             {.tint = Pack(color)}, sortingOrder);
}
