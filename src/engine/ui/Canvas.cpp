/*
 * Keeps a list of the enabled canvases and works out how a page fits the display. Enabling and
 * disabling maintain the list, which the lookups search. Scale and page area both derive from the
 * reference resolution.
 */
#include "engine/ui/Canvas.h"

#include "engine/Display.h"
#include "engine/data/DataFolder.h"

#include <algorithm>

COMPONENT(Canvas, referenceResolution, order, safeArea)

namespace {

struct LiveCanvases {
    std::vector<Ref<Canvas>> all;
};

} // namespace

void Canvas::Check() const {
    if (referenceResolution.x <= 0 || referenceResolution.y <= 0)
        throw DataError("expected a reference resolution above 0");
}

void Canvas::OnEnable() {
    GetRect();
    The<LiveCanvases>().all.emplace_back(this);
}

void Canvas::OnDisable() {
    std::erase(The<LiveCanvases>().all, this);
}

std::vector<Ref<Canvas>> Canvas::Pages() {
    auto pages = The<LiveCanvases>().all;
    std::erase_if(
        pages, [](const Ref<Canvas>& canvas) { return canvas->GetRect().Parent() || !canvas->IsInSight(); });
    // The id settles ties, so pages of equal order keep a fixed sequence.
    std::ranges::sort(pages, {},
                      [](const Ref<Canvas>& canvas) { return std::pair(canvas->order, canvas->Id()); });
    return pages;
}

Ref<Canvas> Canvas::Named(std::string_view name) {
    for (const auto& canvas : The<LiveCanvases>().all)
        if (canvas->GetNode().name == name)
            return canvas;
    return {};
}

Ref<Canvas> Canvas::Of(const Node& node) {
    // Asks the parents first, so the outermost canvas wins over nested ones.
    const auto outer = node.Parent() ? Of(*node.Parent()) : nullptr;
    return outer ? outer : node.Get<Canvas>();
}

float Canvas::ScaleFactor() const {
    // A 1080x1920 reference on a 1920x1080 display fits 1.78 times across and 0.5625 times down;
    // the smaller counts.
    const Vec2 fit = glm::max(The<Display>().size, 1.f) / glm::max(referenceResolution, 1.f);
    return std::min(fit.x, fit.y);
}

Rect Canvas::PageOnScreen() const {
    const auto& display = The<Display>();
    const float side = (display.size.x - referenceResolution.x * ScaleFactor()) / 2;
    // Takes the larger of the side bar and the unsafe margin, not their sum.
    const Vec4 margins = glm::max(Vec4(side, 0, side, 0), safeArea ? display.unsafeMargins : Vec4(0));
    return Rect{Vec2(0), display.size}.Shrunk(margins);
}
