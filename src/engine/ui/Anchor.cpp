/*
 * Translates an anchor into the corners of the area it spans, as shares of the parent from 0 to 1,
 * with y growing downwards.
 */
#include "engine/ui/Anchor.h"

Rect SharesOf(Anchor anchor) {
    switch (anchor) {
    case Anchor::None:
        return SharesOf(Anchor::Center);
    case Anchor::Fill:
        return {{0, 0}, {1, 1}};
    case Anchor::FillTop:
        return {{0, 0}, {1, 0}};
    case Anchor::FillBottom:
        return {{0, 1}, {1, 1}};
    case Anchor::FillLeft:
        return {{0, 0}, {0, 1}};
    case Anchor::FillRight:
        return {{1, 0}, {1, 1}};
    case Anchor::FillX:
        return {{0, 0.5f}, {1, 0.5f}};
    case Anchor::FillY:
        return {{0.5f, 0}, {0.5f, 1}};
    default:
        // Relies on the nine points being declared row by row from `TopLeft`: `BottomLeft` is
        // place 6, column 0 and row 2, which gives (0, 1).
        const int place = static_cast<int>(anchor) - static_cast<int>(Anchor::TopLeft);
        const Vec2 point = Vec2(place % 3, place / 3) / 2.f;
        return {point, point};
    }
}
