/*
 * Draws the labels in the world and then the interface pages into one area. The constructor hooks
 * Draw and the count of hidden rows to the renderer. Each Draw walks the interface afresh; if
 * Cover finds a node that hides all behind it, world labels are skipped and pages are painted from
 * that node on. All painting happens between the painter's Begin and Flush.
 */
#include "engine/paint/InterfacePass.h"

#include "engine/data/ColorNames.h"
#include "engine/paint/Cover.h"
#include "engine/paint/WorldLabel.h"
#include "engine/paint/looks/PoseStack.h"
#include "engine/paint/painter/Painter.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/ui/UiWalk.h"

namespace {

/// Shadows, outlines and ribbon tails reach this far over a rectangle.
constexpr float overhang = 100;

bool IsMaskedAway(const ShownNode& shown) {
    // The overhang is added before the test, so a node whose shadow alone reaches into the mask is
    // kept.
    return shown.clip != Rect::Everything() &&
           shown.rect->ToScreen(shown.rect->Area().Grown(overhang)).Intersection(shown.clip).IsEmpty();
}

void Paint(Paintable& graphic, Painter& painter, Brush brush, const Rect& area) {
    // The brush is a copy, so one component's colour does not reach the next on the same node.
    brush.tint = brush.tint * graphic.color;
    if (brush.tint.a > 0)
        Guarded(Watch(&graphic), [&] { graphic.Paint(painter, brush, area); });
}

} // namespace

InterfacePass::InterfacePass() {
    The<Renderer>().onInterface.Add(*this, [this](Gpu::Area area) { Draw(area); });
    The<Renderer>().onAskForHiddenRows.Add(*this,
                                           [](int& rows) { rows = Cover::HiddenRows(WalkInterface()); });
}

// Stands here because the header only declares Painter, and unique_ptr needs the whole type to
// destroy it.
InterfacePass::~InterfacePass() = default;

void InterfacePass::Draw(Gpu::Area area) {
    if (!painter)
        painter = std::make_unique<Painter>(The<Graphics>(), Colors::outline);
    painter->Begin(area);
    const std::vector<ShownNode> nodes = WalkInterface();
    const ShownNode* cover = Cover::Find(nodes);
    if (!cover)
        PaintWorldLabels();
    PaintPages(nodes, cover ? cover : nodes.data());
    painter->Flush();
}

void InterfacePass::PaintWorldLabels() {
    const auto camera = Camera::Main();
    if (!camera)
        return;
    std::vector<std::pair<float, WorldLabel*>> farthestFirst;
    for (const auto& label : worldLabels)
        if (const float distance = camera->WorldToViewportPoint(label->GetNode().Position()).z;
            distance > camera->nearClip && camera->Shows(label->GetNode()))
            farthestFirst.emplace_back(distance, label.Get());
    // Nearer labels are painted last, over farther ones; equal distances keep their order.
    std::ranges::stable_sort(farthestFirst, std::greater(), [](const auto& each) { return each.first; });
    for (const auto& [distance, label] : farthestFirst)
        label->Paint(*painter, *camera);
}

void InterfacePass::PaintPages(std::span<const ShownNode> nodes, const ShownNode* firstInSight) {
    PoseStack poses;
    for (const ShownNode& shown : nodes) {
        if (shown.alpha <= 0)
            continue;
        // Taken before the cover test, so the pose stack also sees the nodes behind the cover.
        const Brush brush = poses.BrushFor(shown);
        if (&shown >= firstInSight && !IsMaskedAway(shown))
            for (Component* component : shown.GetNode().Components())
                if (auto* graphic = As<Paintable>(component); graphic && graphic->IsLive())
                    Paint(*graphic, *painter, brush, shown.rect->Area());
    }
}
