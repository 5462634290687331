/*
 * Places the open list anew in each late update, below the head or above it, and tells both boxes
 * on which side they touch. Sizes are in the head's local units, into which the corners of the
 * screen are converted first.
 */
#include "engine/paint/looks/DropDownLook.h"

#include "engine/Display.h"
#include "engine/paint/Box.h"
#include "engine/ui/controls/DropDown.h"

COMPONENT(DropDownLook, rows, seam, arrow, tallest)

namespace {

/// The list overlaps the head by its seam; its rows stand between that and its outline.
constexpr float outline = 5;
constexpr float screenMargin = 24;

} // namespace

void DropDownLook::LateUpdate() {
    const auto dropDown = GetNode().Get<DropDown>();
    arrow->overrideSprite = dropDown->IsOpen() ? "chevronUp" : "";
    // A closed head is joined to nothing.
    if (!dropDown->IsOpen())
        return GetNode().Get<Box>()->joined.reset();
    const Rect head = GetRect().Area();
    const float below = GetRect().ToLocal(The<Display>().size).y - head.max.y - screenMargin;
    const float above = head.min.y - GetRect().ToLocal({0, 0}).y - screenMargin;
    const float wished = std::min(rows->Size().y + 2 * outline, tallest);
    // Goes down unless there is more use in going up. With 600 wished, 400 below and 300 above, it
    // opens downwards, 400 high; with 500 above, it opens upwards, 500 high.
    const bool downwards = below >= std::min(wished, above);
    const float height = std::min(wished, downwards ? below : above);

    auto& list = RectTransform::Of(*dropDown->list);
    list.SetSize({0, height});
    // Overlaps the head by one outline: under a head 96 high the list starts at 91, and a list 400
    // high above it starts at -395.
    list.SetAnchoredPosition({0, downwards ? head.Size().y - outline : outline - height});
    seam->SetAnchoredPosition({0, downwards ? 0 : height - outline});
    GetNode().Get<Box>()->joined = downwards ? Box::Side::Bottom : Box::Side::Top;
    dropDown->list->Get<Box>()->joined = downwards ? Box::Side::Top : Box::Side::Bottom;
}
