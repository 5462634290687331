/*
 * Places a small window either over a point of the world, seen through the main camera, or at a
 * given position on its canvas. Show and ShowScreenPos fetch the camera and set the place before
 * the form is shown, so that it appears where it belongs; the two update methods then move it.
 */
#include "foundation/spare/ui/WindowForm.h"

#include "engine/render/Camera.h"
#include "foundation/ui/forms/OffsetUIElement.h"
#include "platform/Console.h"

COMPONENT(WindowBinding, label, buttonOk, buttonClose, offset)
COMPONENT_AFTER(DialogBinding, WindowBinding, No)

WindowForm::WindowForm(const Ref<Node>& pattern, std::string_view canvasName)
    : Form(pattern, canvasName), Binding(Screen()->Get<WindowBinding>()) {
    // The form is still built without a binding, but Update reads the offset from it, so a window
    // that follows a point of the world needs one.
    if (!Binding)
        Console::Warning("Screen WindowForm dont found binding component !");
}

// The camera must be fetched before Update, which projects with it. It is kept until the next
// showing, even if another camera becomes the main one.
void WindowForm::Show(Vec3 worldPos) {
    main = Camera::Main();
    Screen()->SetAsFirstSibling();
    Update(worldPos);
    Form::Show();
}

void WindowForm::Update(Vec3 pos) {
    OffsetUIElement::CalculateOffset(main, *canvas, RectTransform::Of(*Screen()), pos + Binding->offset);
}

void WindowForm::ShowScreenPos(Vec2 localPos) {
    main = Camera::Main();
    UpdateScreenPos(localPos);
    Form::Show();
}

// Puts the window beneath its siblings on each call, whereas Update leaves their order alone.
void WindowForm::UpdateScreenPos(Vec2 pos) {
    Screen()->SetAsFirstSibling();
    RectTransform::Of(*Screen()).SetAnchoredPosition(pos);
}
