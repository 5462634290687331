/*
 * Keeps a bar over a node of the world with a routine that places it anew each frame, until the
 * node or the binding is gone.
 */
#include "foundation/ui/progress/ProgressBarForm.h"

#include "engine/render/Camera.h"
#include "foundation/ui/forms/OffsetUIElement.h"

ProgressBarForm::ProgressBarForm(const Ref<Node>& pattern, Ref<Node> worldTarget, Ref<Camera> worldCamera,
                                 std::string_view canvasName)
    : Form(pattern, canvasName), worldCamera(std::move(worldCamera)), bar(Screen()),
      taskUpdatePos(Make<RoutineTask>(Follow(std::move(worldTarget)), false)) {
    // The maximum starts at 0 and caps the length, so it has to be raised first.
    bar.SetMaxLenght(1);
    bar.SetCurrentLenght(1);
    taskUpdatePos->StartNow(); // or its first picture would show it in the corner
}

Routine ProgressBarForm::Follow(Ref<Node> target) {
    while (target && Binding()) {
        UpdatePosition(target->Position(), Binding()->offset, Binding()->worldOffset);
        co_await NextFrame();
    }
}

void ProgressBarForm::UpdatePosition(Vec3 pos, Vec3 offset, Vec3 worldOffset) {
    // The page offset has no effect while scaleOffset is 0, its initial value; the world offset
    // counts regardless.
    if (Binding())
        OffsetUIElement::CalculateOffset(worldCamera, *canvas, RectTransform::Of(Binding()->GetNode()),
                                         pos + worldOffset, offset * bar.scaleOffset);
}
