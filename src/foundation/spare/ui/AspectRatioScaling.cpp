/*
 * Adapts nodes to the screen's width divided by its height. Both components read it once, in Start
 * or Awake, so a later change of the screen has no effect on them.
 */
#include "foundation/spare/ui/AspectRatioScaling.h"

#include "engine/Display.h"
#include "engine/ui/Canvas.h"

COMPONENT(ResizeBasedOnAspectRatio, sizeFor9by16, sizeFor16by9, sizeFor4by3)
COMPONENT(ScaleCanvasAspectRatio, baseRatio)

void ResizeBasedOnAspectRatio::Start() {
    // 9:16 is 0.5625 and 16:9 about 1.78. The limit of 1.34 lies just above 4:3, which is 1.333,
    // so that such a screen still gets `sizeFor4by3`.
    const float aspect = The<Display>().Aspect();
    if (aspect < 0.6f)
        GetNode().SetLocalScale(sizeFor9by16);
    else if (aspect > 1.34f)
        GetNode().SetLocalScale(sizeFor16by9);
    else if (aspect > 0.6f)
        GetNode().SetLocalScale(sizeFor4by3);
}

void ScaleCanvasAspectRatio::Awake() {
    // On a 9:16 screen the factor is 1.33 * 0.5625, about 0.748, so a reference width of 800
    // becomes about 598. The canvas must be on the same node.
    GetNode().Get<Canvas>()->referenceResolution.x *= baseRatio * The<Display>().Aspect();
}
