#pragma once

#include "engine/ui/Canvas.h"

namespace CanvasUtility {

/// "Canvas", "CanvasUnscale" or "CanvasBaza", also while it is off. Throws `Absent` where the scene has none.
Ref<Canvas> Get(std::string_view canvasName);
/// Its size in pixels, centred on its pivot.
Rect RectTransformToScreenSpace(RectTransform& rect);

} // namespace CanvasUtility

namespace ScreenHelper {

/// Warns where there is none.
Ref<Node> MainCanvas();

/// The first `T` on the main canvas.
template <class T> Ref<T> GetBind() {
    const auto canvas = MainCanvas();
    return canvas ? canvas->GetInChildren<T>() : nullptr;
}

} // namespace ScreenHelper
