/*
 * Gathers in each late update what the debug panels want shown, and tells them which button was
 * pressed. A press, by click or by caption, is kept as a caption and a number until the next
 * collecting, where the matching widget answers true while it is being added. Collecting comes
 * before showing, so a click found while laying out is answered one frame later.
 */
#include "engine/overlay/Overlay.h"

#include "engine/Display.h"
#include "engine/core/Loop.h"
#include "engine/core/Strings.h"
#include "engine/overlay/DebugPanel.h"
#include "engine/overlay/OverlayView.h"
#include "engine/render/Renderer.h"

using Kind = OverlayWidget::Kind;

Overlay::Overlay() {
    The<Loop>().On(Phase::LateUpdate).Add(*this, [this] {
        Collect();
        Show();
    });
}

Overlay::~Overlay() = default;

bool Overlay::Button(std::string caption, Vec2 size) {
    return AddPressable({Kind::Button, std::move(caption), size});
}

bool Overlay::Toggle(std::string caption, bool& on) {
    const bool flipped = AddPressable({Kind::Toggle, std::move(caption)});
    // The new value goes to the caller and to the widget, so the box is drawn right in the same
    // frame.
    widgets.back().on = on ^= flipped;
    return flipped;
}

void Overlay::Label(std::string text, Vec2 size) {
    widgets.push_back({Kind::Label, std::move(text), size});
}

void Overlay::Gap(float height) {
    widgets.push_back({Kind::Gap, "", {0, height}});
}

void Overlay::TextArea(std::string text, Vec2 size) {
    widgets.push_back({Kind::TextArea, std::move(text), size});
}

void Overlay::LabelAt(Vec2 place, std::string text) {
    widgets.push_back({Kind::Label, std::move(text), {}, place});
}

void Overlay::ScrollView(Vec2 place, Vec2 size, const std::function<void()>& fill) {
    // An index, since what fill adds may move the vector's storage and leave a reference dangling.
    const size_t index = widgets.size();
    widgets.push_back({Kind::ScrollView, "", size, place});
    fill();
    widgets[index].inside = widgets.size() - index - 1;
}

bool Overlay::Press(std::string_view caption) {
    if (pressed)
        return false;
    pressed = Find(caption);
    return pressed.has_value();
}

std::optional<Overlay::Choice> Overlay::Find(std::string_view caption) const {
    // The whole caption is tried first, so one that itself contains a # can still be named.
    // Otherwise Fire#2 splits into Fire and 2; without a number the result is 0, which is refused.
    if (Count(caption, widgets.size()) > 0)
        return Choice{std::string(caption)};
    const size_t mark = caption.rfind('#');
    const int number = mark == caption.npos ? 0 : Strings::ParseInt(caption.substr(mark + 1)).value_or(0);
    if (number < 1 || number > Count(caption.substr(0, mark), widgets.size()))
        return {};
    return Choice{std::string(caption.substr(0, mark)), number};
}

bool Overlay::Takes(const InputEvent& event) {
    return view && view->Takes(event);
}

void Overlay::Enlist(DebugPanel& panel) {
    panels.push_back({panel});
}

void Overlay::Collect() {
    widgets.clear();
    std::erase_if(panels, [](const Enlisted& entry) { return !entry.panel; });
    // By index, and with a copy of the reference, because a panel may create others while it
    // draws, and each enlists itself here.
    for (size_t i = 0; i < panels.size(); ++i) {
        const auto panel = panels[i].panel;
        const bool live = panel && panel->IsLive();
        // One that came to life in this frame may not have had its `Start` yet.
        if (std::exchange(panels[i].wasLive, live) && live)
            TakeTurn(*panel, [&] { panel->OnOverlay(*this); });
    }
    // A press that nobody claimed ends here, so it cannot fire when its button turns up later.
    pressed.reset();
}

void Overlay::Show() {
    if (!view) {
        if (widgets.empty() || !The<Graphics>().Draws())
            return;
        view = std::make_unique<OverlayView>(The<Graphics>(), The<Display>().size);
        The<Renderer>().onOverlay.Add(*this, [this](Gpu::Area area) { view->Paint(area); });
    }
    // Counting up to and including the clicked widget gives its number: the second Fire has 2.
    if (const auto clicked = view->LayOut(widgets, flow, The<Display>().size))
        pressed = {widgets[*clicked].text, Count(widgets[*clicked].text, *clicked + 1)};
}

bool Overlay::AddPressable(OverlayWidget widget) {
    const auto& added = widgets.emplace_back(std::move(widget));
    return pressed && pressed->caption == added.text && pressed->number == Count(added.text, widgets.size());
}

int Overlay::Count(std::string_view caption, size_t amongFirst) const {
    return static_cast<int>(
        std::count_if(widgets.begin(), widgets.begin() + amongFirst,
                      [&](const auto& widget) { return widget.IsPressable() && widget.text == caption; }));
}
