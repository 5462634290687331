/*
 * Places a node part of the way from its card, at an offset of (100, 50) for way (200, 100) and
 * share 0.5, and converts the end of the way to and from screen pixels.
 */
#include "battle/sides/cards/ShownDrag.h"

COMPONENT(ShownDrag, way, share)

void ShownDrag::OnAnimated() {
    GetNode().SetOffset({way * share, 0});
}

Vec2 ShownDrag::LetsGoAt() const {
    return GetNode().Parent()->TransformPoint({way, 0});
}

void ShownDrag::LetGoAt(Vec2 pixel) {
    way = GetNode().Parent()->InverseTransformPoint({pixel, 0});
}
