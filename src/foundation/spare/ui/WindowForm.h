#pragma once

#include "engine/paint/Label.h"
#include "engine/ui/controls/Button.h"
#include "foundation/ui/forms/Form.h"

class Camera;

/// The parts of a small window.
class WindowBinding : public Component {
public:
    Ref<Label> label;
    Ref<Button> buttonOk, buttonClose;
    /// Added to the point of the world that the window follows.
    Vec3 offset{0};

    void Fields(FieldVisitor& v) override;
};

class DialogBinding : public WindowBinding {
public:
    Ref<Button> No;

    void Fields(FieldVisitor& v) override;
};

/// A small window over a point of the world, beneath the rest of its canvas.
class WindowForm : public Form {
public:
    Ref<WindowBinding> Binding;

    WindowForm(const Ref<Node>& pattern, std::string_view canvasName);

    using Form::Show;
    void Show(Vec3 worldPos);
    /// For every frame in which the point or the camera moves.
    void Update(Vec3 pos);

    /// The place is given as an anchored position.
    void ShowScreenPos(Vec2 localPos);
    void UpdateScreenPos(Vec2 pos);

private:
    Ref<Camera> main;
};
