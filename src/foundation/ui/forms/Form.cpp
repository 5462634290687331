/*
 * Copies a template onto a named canvas and switches that copy on and off together with the form's
 * state, whose changes it announces.
 */
#include "foundation/ui/forms/Form.h"

#include "engine/scene/Templates.h"
#include "foundation/ui/forms/CanvasUtility.h"

Ref<Node> Form::Create(const Ref<Node>& pattern, std::string_view canvasName) {
    return pattern ? Instantiate(pattern, CanvasUtility::Get(canvasName)->GetNode()) : nullptr;
}

void Form::Destroy(const Ref<Node>& screen) {
    if (screen)
        screen->Destroy();
}

std::string Form::ColorToHex(Color color) {
    // Skips one leading character and keeps six: "#FF8000FF" gives "FF8000".
    return color.ToText().substr(1, 6);
}

// The canvas is looked up even without a template, so an unknown name throws in both cases.
Form::Form(const Ref<Node>& pattern, std::string_view canvasName)
    : canvas(CanvasUtility::Get(canvasName)), screen(Create(pattern, canvasName)) {}

void Form::SetState(ScreenState next) {
    // The new state is stored first, so listeners already read it; repeating a state raises
    // nothing.
    if (std::exchange(state, next) != next)
        OnScreenStateChanged.Raise(*this);
}

void Form::Show() {
    if (state == ScreenState::Closing)
        return;
    if (screen)
        screen->SetActive(true);
    SetState(ScreenState::Opening);
}

void Form::Hide() {
    if (screen)
        screen->SetActive(false);
    SetState(ScreenState::Hidden);
}

void Form::Toggle() {
    if (state == ScreenState::Shown || state == ScreenState::Opening)
        Hide();
    else if (state == ScreenState::Hidden || state == ScreenState::Closing)
        Show();
}
