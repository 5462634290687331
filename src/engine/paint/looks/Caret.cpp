/*
 * While its text input has the focus, the caret reports its place to the presenter in each update
 * and is drawn behind the text that precedes it. Without focus it does neither.
 */
#include "engine/paint/looks/Caret.h"

#include "engine/paint/Label.h"
#include "engine/paint/painter/Painter.h"
#include "engine/render/Presenter.h"
#include "engine/ui/controls/TextInput.h"

REGISTER_COMPONENT(Caret);

void Caret::Update() {
    // A run may have no presenter.
    if (const auto* presenter = TheIfAny<Presenter>();
        presenter && GetNode().GetInParents<TextInput>()->IsFocused())
        presenter->TypeAt(RectTransform::Of(GetNode()).ScreenRect());
}

void Caret::Paint(Painter& painter, const Brush& brush, const Rect&) {
    const auto input = GetNode().GetInParents<TextInput>();
    // Shown for 0.6 of every second and hidden for the rest, also while the game is paused.
    if (!input->IsFocused() || std::fmod(The<Clock>().Now(Clock::Kind::Unscaled), 1) > 0.6)
        return;
    const Rect bar = GetNode().Get<Label>()->PlaceAfter(input->TextBeforeCaret()).Grown(2);
    painter.Block(brush, bar, Rect::Everything(), {.radius = 2});
}
