#pragma once

#include "foundation/ui/forms/Form.h"
#include "foundation/ui/progress/ProgressBar.h"

class Camera;

/// A small bar that floats over a node of the world; it starts full, with a length of 1. When the node is
/// gone, the bar stays where it was.
class ProgressBarForm : public Form {
public:
    ProgressBarForm(const Ref<Node>& pattern, Ref<Node> worldTarget, Ref<Camera> worldCamera,
                    std::string_view canvasName);

    const Ref<ProgressBarBinding>& Binding() const { return bar.Binding; }
    void SetMaxLenght(float amount) { bar.SetMaxLenght(amount); }
    void SetCurrentLenght(float amount) { bar.SetCurrentLenght(amount); }
    void SetColor(Color color) { bar.SetColor(color); }
    void SetScaleOffset(float value) { bar.SetScaleOffset(value); }

    void UpdatePosition(Vec3 pos, Vec3 offset, Vec3 worldOffset);

private:
    Routine Follow(Ref<Node> target);

    Ref<Camera> worldCamera;
    ProgressBar bar;
    Task taskUpdatePos;
};
