/*
 * Turns captions and controls into pointer events for `Input`. A search walks the shown interface,
 * keeps the controls that can be used, and looks for a pixel at which picking leads back to the
 * same control. A press by caption or control strikes that pixel and searches again until the
 * control reports its use. Clicks and drags take their pixels from the caller and spread their
 * events over several frames.
 */
#include "engine/input/ScriptedFinger.h"

#include "engine/Display.h"
#include "engine/core/Strings.h"
#include "engine/input/Input.h"
#include "engine/input/Picking.h"
#include "engine/input/PointerRouter.h"
#include "engine/overlay/Overlay.h"
#include "engine/render/Camera.h"
#include "engine/time/Next.h"
#include "engine/ui/UiWalk.h"

namespace ScriptedFinger {

namespace {

// Tries nine points of the part that is on screen and not clipped, beginning with its middle. A
// point will do if the nearest press target there is this very node, so a label inside a button is
// no obstacle but a button on top is. If `PointerRouter` finds the first such point too soon, the
// node counts as out of reach and no other point is tried.
std::optional<Vec2> FreePixelOf(const ShownNode& shown) {
    const Rect visible =
        shown.rect->ScreenRect().Intersection(shown.clip).Intersection({Vec2(0), The<Display>().size});
    if (visible.IsEmpty())
        return {};
    for (const float y : {0.5f, 0.15f, 0.85f})
        for (const float x : {0.5f, 0.15f, 0.85f}) {
            const Vec2 pixel = visible.PointAt({x, y});
            if (NearestWith<PressTarget>(Picking::At(pixel).node) == &shown.GetNode())
                return The<PointerRouter>().IsTooSoonFor(pixel) ? std::nullopt : std::optional(pixel);
        }
    return {};
}

// Counts down only for controls that pass the test and have a free pixel, so a covered one does
// not use up a number.
template <class Test> std::optional<Reachable> Nth(int ordinal, Test test) {
    for (const auto& shown : WalkInterface())
        if (const auto control = shown.GetNode().Get<Control>();
            control && control->CanBeUsed() && test(*control))
            if (const auto pixel = FreePixelOf(shown); pixel && --ordinal == 0)
                return Reachable{control, *pixel};
    return {};
}

// The two searches count separately: with one control that shows "Buy" and another whose node is
// named so, number 2 finds neither.
std::optional<Reachable> NthCalled(int ordinal, const std::string& caption) {
    const auto found = Nth(ordinal, [&](const Control& control) { return control.Shows(caption); });
    return found ? found
                 : Nth(ordinal, [&](const Control& control) { return control.GetNode().name == caption; });
}

Routine Lift(Vec2 pixel) {
    Up(pixel);
    co_await NextFrame();
    co_await NextFrame();
}

// Both events go in together, so no frame can move the control between them. `PressUntilFelt`
// needs the wait, as it then asks whether the click was felt.
Routine Strike(Vec2 pixel) {
    Down(pixel);
    Up(pixel);
    co_await Until([] { return The<Input>().IsIdle(); });
}

/// `control` is null where the caption says what to press.
Routine PressUntilFelt(std::string caption, Ref<Control> control) {
    // Each round searches anew, since the control may have moved or been covered. A caption that
    // is not there yet is looked for again in the next frame, without a limit.
    for (; !control.Lost(); co_await NextFrame()) {
        if (const auto found = control ? Find(control) : Find(caption)) {
            // Has to listen before the strike, or a use during it would be missed.
            Next felt(found->control->onUsed);
            co_await Strike(found->pixel);
            // `Ready` is asked first, because waiting for a click that went astray would hold up
            // the next attempt.
            if (felt.Ready() && co_await felt)
                co_return;
        } else if (auto* overlay = TheIfAny<Overlay>(); !control && overlay && overlay->Press(caption)) {
            co_await NextFrame(); // its panel answers then
            co_return;
        }
    }
}

} // namespace

void Down(Vec2 pixel) {
    The<Input>().Feed({InputEvent::Kind::PointerDown, pixel});
}

void MoveTo(Vec2 pixel) {
    The<Input>().Feed({InputEvent::Kind::PointerMove, pixel});
}

void Up(Vec2 pixel) {
    The<Input>().Feed({InputEvent::Kind::PointerUp, pixel});
    The<Input>().Feed({InputEvent::Kind::PointerLeft});
}

Routine Click(Vec2 pixel) {
    Down(pixel);
    co_await NextFrame();
    co_await Lift(pixel);
}

Routine Drag(Vec2 from, Vec2 to, double unscaledSeconds) {
    Down(from);
    co_await NextFrame();
    // A drag of 0.3 s at 0.02 s a frame makes 15 moves. While no time passes, or when the drag is
    // shorter than a frame, one move does it all.
    const double step = The<Clock>().Step(Clock::Kind::Unscaled);
    const int moves = step > 0 ? std::max(1, Math::RoundToInt(unscaledSeconds / step)) : 1;
    for (int move = 1; move <= moves; ++move) {
        // In the last move the share is 1, so the finger is at `to` before it lifts.
        MoveTo(glm::mix(from, to, static_cast<float>(move) / moves));
        co_await NextFrame();
    }
    co_await Lift(to);
}

Routine Press(std::string caption) {
    return PressUntilFelt(std::move(caption), nullptr);
}

Routine Press(Ref<Control> control) {
    // A null control must not get through, since `PressUntilFelt` would take it for a press by
    // caption.
    return control ? PressUntilFelt("", control) : Routine();
}

Vec2 PixelOf(Node& node) {
    if (node.GetArranger())
        return RectTransform::Of(node).ScreenRect().Center();
    return Camera::Main()->WorldToScreenPoint(node.Position());
}

std::optional<Reachable> Find(const std::string& caption) {
    if (const auto found = NthCalled(1, caption))
        return found;
    // The caption as a whole has been tried by now, so a label that itself contains a # is found
    // as it stands. "Buy#2" is then split into "Buy" and 2, while "Buy#0" finds nothing.
    const size_t mark = caption.rfind('#');
    const auto ordinal =
        mark == std::string::npos ? std::nullopt : Strings::ParseInt(caption.substr(mark + 1));
    return ordinal && *ordinal > 0 ? NthCalled(*ordinal, caption.substr(0, mark)) : std::nullopt;
}

std::optional<Reachable> Find(const Ref<Control>& control) {
    return Nth(1, [&](const Control& each) { return control == &each; });
}

bool CanPress(const std::string& caption) {
    const auto* overlay = TheIfAny<Overlay>();
    return Find(caption) || (overlay && overlay->CanPress(caption));
}

std::vector<Reachable> FindAll() {
    std::vector<Reachable> all;
    for (const auto& shown : WalkInterface())
        if (const auto control = shown.GetNode().Get<Control>(); control && control->CanBeUsed())
            if (const auto pixel = FreePixelOf(shown))
                all.push_back({control, *pixel});
    return all;
}

std::vector<std::string> InReach() {
    std::vector<std::string> paths;
    for (const auto& found : FindAll())
        paths.push_back(found.control->GetNode().Path());
    return paths;
}

} // namespace ScriptedFinger
