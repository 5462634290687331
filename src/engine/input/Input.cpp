/*
 * Collects window events in a queue and turns them, once a frame, into the state that the rest of
 * the game asks for. Feed only appends; BeginFrame clears what belongs to the last frame, takes
 * events in order up to a press or release of the left button, and then lets PointerRouter route
 * the result. What is left in the queue waits for the next frame.
 */
#include "engine/input/Input.h"

#include "engine/core/Globals.h"
#include "engine/core/Loop.h"
#include "engine/input/PointerRouter.h"

namespace {

/// A tap that comes later falls on what the player has not aimed at.
constexpr double longestWaitOfATap = 0.5;

} // namespace

Input::Input() {
    The<Loop>().On(Phase::Input).Add(*this, [this] { BeginFrame(); });
    // The loss goes through the queue too, so that it takes effect after the presses that came
    // before it.
    The<Loop>().onFocus.Add(*this, [this](bool focused) {
        if (!focused)
            Feed({.kind = InputEvent::Kind::FocusLost});
    });
}

void Input::Feed(InputEvent event) {
    waiting.push_back({std::move(event)});
}

void Input::Switches::Set(int index, bool down) {
    // The cast makes a negative index huge, so it is refused as well. A repeating key is held
    // already and therefore does not count as pressed again.
    if (static_cast<size_t>(index) >= held.size() || held[index] == down)
        return;
    held[index] = down;
    (down ? pressed : released)[index] = true;
}

void Input::BeginFrame() {
    // Keeps `held` and empties `pressed` and `released`, without which the loop below would not
    // start again after a press.
    buttons = {buttons.held};
    keys = {keys.held};
    delta = {};
    wheel = 0;

    const double now = The<Clock>().Now(Clock::Kind::Real);
    // `since` starts at infinity, so the first frame that sees an event stamps it and later ones
    // leave the stamp alone.
    for (auto& each : waiting)
        each.since = std::min(each.since, now);
    // The frame stops at a press or release, so that it is routed at the very place where it happened. On a
    // slow machine quick taps therefore queue up, and the old ones are left out.
    while (!waiting.empty() && !ButtonPressed() && !ButtonReleased()) {
        auto [event, since] = std::move(waiting.front());
        waiting.pop_front();
        // A press stamped at 2.0 whose release waits too is stale at 2.6. As a move it leaves the
        // button up, so Set ignores the release and the loop runs on to younger events.
        if (now > since + longestWaitOfATap && IsPressOfATap(event))
            event.kind = InputEvent::Kind::PointerMove; // and its release ends nothing
        Take(event);
        // Listeners find the state already updated, and see a stale press as the move it has
        // become.
        onEvent.Raise(event);
    }
    The<PointerRouter>().Route();
}

bool Input::IsPressOfATap(const InputEvent& event) const {
    // The event itself has left the queue, so a release found here came after it.
    return event.kind == InputEvent::Kind::PointerDown && std::ranges::any_of(waiting, [&](const auto& each) {
               return each.event.kind == InputEvent::Kind::PointerUp && each.event.button == event.button;
           });
}

void Input::Take(const InputEvent& event) {
    using enum InputEvent::Kind;
    switch (event.kind) {
    case PointerMove:
        return MoveTo(event.position);
    case PointerDown:
    case PointerUp:
        MoveTo(event.position);
        buttons.Set(event.button, event.kind == PointerDown);
        if (ButtonPressed())
            touchStart = position;
        return;
    case PointerLeft:
        // While the left button is held the pointer stays, so that a drag can go on outside.
        hasPointer = hasPointer && ButtonHeld();
        return;
    case Wheel:
        MoveTo(event.position);
        wheel += event.wheel;
        return;
    case KeyDown:
    case KeyUp:
        if (event.key != KeyCode::Unknown)
            keys.Set(static_cast<int>(event.key), event.kind == KeyDown);
        return;
    case FocusLost:
        hasPointer = false;
        // Marks the press before Route, later in this frame, sees the button up and ends it;
        // otherwise it could end in a click.
        The<PointerRouter>().CallOff();
        buttons.ReleaseAll();
        keys.ReleaseAll();
        return;
    case Text:
    case FocusGained:
    case Minimized:
    case Restored:
    case Exposed:
    case Quit:
        return;
    }
}

void Input::MoveTo(Vec2 next) {
    // Several moves in a frame add up. The first one after the pointer was gone adds nothing,
    // because the old position is no place it came from.
    if (std::exchange(hasPointer, true))
        delta += next - position;
    position = next;
}

std::optional<Touch> Input::FirstTouch() const {
    // A button that was just pressed is also held, so the press has to be asked for first.
    if (ButtonPressed())
        return Touch{TouchPhase::Began, position, Vec2(0), touchStart};
    if (ButtonReleased())
        return Touch{TouchPhase::Ended, position, delta, touchStart};
    if (!ButtonHeld())
        return {};
    return Touch{delta == Vec2(0) ? TouchPhase::Stationary : TouchPhase::Moved, position, delta, touchStart};
}
