#include "engine/paint/looks/DropDownLook.h"

#include "engine/Display.h"
#include "engine/ui/controls/DropDown.h"

COMPONENT(DropDownLook, rows, arrow, tallest)

namespace {

/// The outlines of head and list lie on each other; the rows stand inside that of the list.
constexpr float outline = 5;
constexpr float screenMargin = 24;

} // namespace

void DropDownLook::LateUpdate() {
    const auto dropDown = GetNode().Get<DropDown>();
    arrow->overrideSprite = dropDown->IsOpen() ? "chevronUp" : "";
    if (!dropDown->IsOpen())
        return;
    const Rect head = GetRect().Area();
    const float below = GetRect().ToLocal(The<Display>().size).y - head.max.y - screenMargin;
    const float above = head.min.y - GetRect().ToLocal({0, 0}).y - screenMargin;
    const float wished = std::min(rows->Size().y + 2 * outline, tallest);
    const bool downwards = below >= std::min(wished, above);
    const float height = std::min(wished, downwards ? below : above);

    auto& list = RectTransform::Of(*dropDown->list);
    list.SetSize({0, height});
    list.SetAnchoredPosition({0, downwards ? head.Size().y - outline : outline - height});
}
