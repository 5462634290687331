/*
 * Projects a point of the world onto the screen and moves a rectangle there.
 */
#include "foundation/ui/forms/OffsetUIElement.h"

#include "engine/render/Camera.h"
#include "platform/Console.h"

void OffsetUIElement::CalculateOffset(const Ref<Camera>& cameraWorld, const Canvas& canvas,
                                      RectTransform& rect, Vec3 worldPos, Vec2 offset) {
    if (!cameraWorld)
        return Console::Warning("World Camera equal null !");
    const Vec2 pixel = cameraWorld->WorldToScreenPoint(worldPos);
    // The factor turns canvas units into pixels: an offset of 10 at a factor of 2 shifts by 20.
    rect.GetNode().SetPosition({pixel + offset * canvas.ScaleFactor(), 0});
}
