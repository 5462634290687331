#pragma once

#include "engine/ui/Canvas.h"

class Camera;

namespace OffsetUIElement {

/// Puts the rectangle's pivot over a point of the world, whatever it hangs on. `offset` is in units of the
/// canvas, y down.
void CalculateOffset(const Ref<Camera>& cameraWorld, const Canvas& canvas, RectTransform& rect, Vec3 worldPos,
                     Vec2 offset = {});

} // namespace OffsetUIElement
