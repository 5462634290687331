/*
 * Runs both ends of a frame: the Machine phase polls the window and hands its events on, the Draw
 * phase has the renderer make a picture and copies it to the window. Both rely on `area`, which
 * Fit sets along with the size of the display: events are shifted by its left edge and the picture
 * is copied into it. Start fits first, because the opening is already drawn into that area.
 */
#include "engine/render/Presenter.h"

#include "engine/Display.h"
#include "engine/core/Loop.h"
#include "engine/input/Input.h"
#include "engine/overlay/Overlay.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "platform/window/Window.h"

namespace {

constexpr Color marginColor = Color::Hex(0x1E1A28);
constexpr Color openingColor = Color::Hex(0x86CDFF);

} // namespace

void Presenter::Start() {
    Fit();
    ShowOpening();
    The<Loop>().On(Phase::Machine).Add(*this, [this] { ReadInput(); });
    The<Loop>().On(Phase::Draw).Add(*this, [this] { Show(); });
}

Gpu::Area Presenter::PictureIn(glm::ivec2 window) {
    // At least 2 by 2, so that a window without size still gives a picture some pixels. If its
    // height allows a width of 400, a window 1000 wide has the picture start at 300.
    window = glm::max(window, 2);
    const int width = std::min(window.x, Math::CeilToInt(float(window.y) * portraitAspect));
    return {(window.x - width) / 2, 0, width, window.y};
}

void Presenter::TypeAt(const Rect& field) const {
    // Only x is shifted, as the picture starts at the top of the window.
    The<Window>().TypeAt(glm::ivec2(field.min) + glm::ivec2(area.x, 0), field.Size());
}

void Presenter::Fit() {
    area = PictureIn(The<Window>().Size());
    The<Display>().size = {area.width, area.height};
}

void Presenter::ReadInput() {
    using enum InputEvent::Kind;
    Loop& loop = The<Loop>();
    std::vector<InputEvent> events = The<Window>().Poll();
    // Before the events are shifted, so that they are measured from the present left edge.
    Fit();
    bool exposed = false;
    for (InputEvent& event : events) {
        event.position.x -= float(area.x);
        if (event.kind == Minimized || event.kind == Restored || event.IsTouch())
            loop.Rest(event.kind == Minimized);
        exposed |= event.kind == Exposed;
        // Quitting and focus end here. All else, touches included, is offered to the overlay first
        // and reaches the input only if that does not take it.
        if (event.kind == Quit)
            loop.Quit();
        else if (event.kind == FocusGained || event.kind == FocusLost)
            loop.onFocus.Raise(event.kind == FocusGained);
        else if (auto* overlay = TheIfAny<Overlay>(); !overlay || !overlay->Takes(event))
            The<Input>().Feed(event);
    }
    // The last picture is copied once more, however many such events came, and nothing is drawn
    // anew.
    if (exposed && loop.IsResting())
        ShowAgain();
}

// The first picture takes a while, and a window that has shown none is black.
void Presenter::ShowOpening() {
    if (!The<Window>().IsVisible())
        return;
    The<Graphics>().DrawInto(nullptr, area);
    The<Graphics>().Clear(openingColor.AsVec4(), false);
    The<Window>().Present();
}

void Presenter::Show() {
    if (!The<Window>().IsVisible())
        return;
    picture = &The<Renderer>().Draw();
    ShowAgain();
}

void Presenter::ShowAgain() {
    if (!picture || !The<Window>().IsVisible())
        return;
    Graphics& graphics = The<Graphics>();
    // The margins come first, since the copy covers only the area.
    if (area.width < The<Window>().Size().x) {
        graphics.DrawInto(nullptr, area);
        graphics.Clear(marginColor.AsVec4(), false);
    }
    graphics.Copy(*picture, nullptr, area);
    The<Window>().Present();
}
