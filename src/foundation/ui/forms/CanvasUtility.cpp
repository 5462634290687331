/*
 * Finds canvases and measures rectangles in pixels, trying the live canvases by name before it
 * goes through the whole scene.
 */
#include "foundation/ui/forms/CanvasUtility.h"

#include "engine/scene/Scene.h"
#include "platform/Console.h"

Ref<Canvas> CanvasUtility::Get(std::string_view canvasName) {
    if (const auto live = Canvas::Named(canvasName))
        return live;
    for (const auto& canvas : The<Scene>().GetAll<Canvas>(Among::All))
        if (canvas->GetNode().name == canvasName)
            return canvas;
    throw Absent(fmt::format("the scene has no canvas \"{}\"", canvasName));
}

Rect CanvasUtility::RectTransformToScreenSpace(RectTransform& rect) {
    // A size of 100 by 50 at a scale of 2 becomes 200 by 100 around the node's position.
    return Rect::Around(rect.GetNode().Position(), rect.Size() * Vec2(rect.GetNode().LossyScale()));
}

Ref<Node> ScreenHelper::MainCanvas() {
    const auto canvas = The<Scene>().Find("Canvas");
    if (!canvas)
        Console::Warning("Canvas equal dont found!");
    return canvas;
}
