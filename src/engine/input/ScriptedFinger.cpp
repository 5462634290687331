#include "engine/input/ScriptedFinger.h"

#include "engine/Display.h"
#include "engine/core/Strings.h"
#include "engine/input/Input.h"
#include "engine/input/Picking.h"
#include "engine/render/Camera.h"
#include "engine/ui/UiWalk.h"

namespace ScriptedFinger {

namespace {

std::optional<Vec2> FreePixelOf(const ShownNode& shown) {
    const Rect visible =
        shown.rect->ScreenRect().Intersection(shown.clip).Intersection({Vec2(0), The<Display>().size});
    if (visible.IsEmpty())
        return {};
    for (const float y : {0.5f, 0.15f, 0.85f})
        for (const float x : {0.5f, 0.15f, 0.85f}) {
            const Vec2 pixel = visible.PointAt({x, y});
            if (NearestWith<PressTarget>(Picking::At(pixel).node) == &shown.GetNode())
                return pixel;
        }
    return {};
}

template <class Test> std::optional<Reachable> Nth(int ordinal, Test test) {
    for (const auto& shown : WalkInterface())
        if (const auto control = shown.GetNode().Get<Control>();
            control && control->CanBeUsed() && test(*control))
            if (const auto pixel = FreePixelOf(shown); pixel && --ordinal == 0)
                return Reachable{control, *pixel};
    return {};
}

std::optional<Reachable> NthCalled(int ordinal, const std::string& caption) {
    const auto found = Nth(ordinal, [&](const Control& control) { return control.Shows(caption); });
    return found ? found
                 : Nth(ordinal, [&](const Control& control) { return control.GetNode().name == caption; });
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

Vec2 PixelOf(Node& node) {
    if (node.GetArranger())
        return RectTransform::Of(node).ScreenRect().Center();
    return Camera::Main()->WorldToScreenPoint(node.Position());
}

std::optional<Reachable> Find(const std::string& caption) {
    if (const auto found = NthCalled(1, caption))
        return found;
    const size_t mark = caption.rfind('#');
    const auto ordinal =
        mark == std::string::npos ? std::nullopt : Strings::ParseInt(caption.substr(mark + 1));
    return ordinal && *ordinal > 0 ? NthCalled(*ordinal, caption.substr(0, mark)) : std::nullopt;
}

} // namespace ScriptedFinger
