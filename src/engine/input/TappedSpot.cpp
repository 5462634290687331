#include "engine/input/TappedSpot.h"

#include "engine/Display.h"
#include "engine/core/Globals.h"
#include "engine/input/Picking.h"
#include "engine/ui/TextHolder.h"
#include "engine/ui/WorldSign.h"
#include "engine/ui/controls/Aside.h"
#include "engine/ui/controls/Control.h"
#include "engine/ui/controls/Toggle.h"
#include "platform/time/Clock.h"

namespace {

constexpr double secondsToSee = 0.7;
/// How far the second tap of a finger may fall from the first, as a share of the screen's shorter side.
constexpr float widthOfASpot = 1 / 10.f;

double Now() {
    return The<Clock>().Now(Clock::Kind::Unscaled);
}

/// All that it says of itself: what it does and costs, and whether it is on.
std::string WordsOf(const Control& control) {
    const auto toggle = control.GetNode().Get<Toggle>();
    std::string words = toggle && toggle->IsOn() ? "on\n" : "";
    for (const auto& text : control.GetNode().GetAllInChildren<TextHolder>())
        if (const Node& node = text.As<Component>()->GetNode();
            node.GetInParents<Control>() == &control && !node.GetInParents<Aside>())
            words += text->ShownText() + '\n';
    return words;
}

} // namespace

TappedSpot::Sight TappedSpot::Sight::Of(const PointerHit& hit) {
    if (hit.inWorld || !hit.node)
        return {.inWorld = true};
    const auto target = NearestWith<PressTarget>(hit.node);
    const auto control = target ? target->Get<Control>() : nullptr;
    return {target, control ? WordsOf(*control) : "", static_cast<bool>(hit.node->GetInParents<WorldSign>())};
}

bool TappedSpot::Sight::IsSameThing(const Sight& other) const {
    return target == other.target && inWorld == other.inWorld;
}

void TappedSpot::Watch(const PointerEvent& pointer) {
    if (!isKnown)
        return;
    const bool rests = pointer.hit.node && pointer.position == pixel;
    const auto before = std::exchange(now, Sight::Of(rests ? pointer.hit : Picking::At(pixel)));
    if (!now.IsSameThing(before) && !(now.inWorld && before.inWorld))
        replacedAt = Now();
    if (now.IsSameThing(tapped) && now.words != tapped.words && rewordedAt < 0)
        rewordedAt = Now();
}

bool TappedSpot::IsAt(Vec2 position) const {
    const Vec2 screen = The<Display>().size;
    return isKnown && glm::distance(position, pixel) <= std::min(screen.x, screen.y) * widthOfASpot;
}

bool TappedSpot::IsTooSoonFor(const PointerEvent& press) const {
    if (!IsAt(press.position))
        return false;
    const auto wanted = Sight::Of(press.hit);
    if (wanted.IsSameThing(tapped))
        return wanted.words != tapped.words && Now() < rewordedAt + secondsToSee;
    return !(wanted.inWorld && tapped.inWorld) && Now() < replacedAt + secondsToSee;
}

void TappedSpot::Remember(const PointerEvent& press) {
    auto sight = Sight::Of(press.hit);
    if (!sight.inWorld && !sight.target && IsAt(press.position))
        return;
    isKnown = true;
    pixel = press.position;
    tapped = now = std::move(sight);
    replacedAt = rewordedAt = -INFINITY;
}
