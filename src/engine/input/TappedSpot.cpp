/*
 * Keeps a list of what has been at the last tapped pixel, each with the time from which it takes a
 * press. `Remember` starts the list with a tap, `Watch` adds to it frame by frame, and
 * `IsTooSoonFor` holds a new press against it. The first entry is what was tapped, which the check
 * for new words relies on. An empty list means that no spot is watched.
 */
#include "engine/input/TappedSpot.h"

#include "engine/Display.h"
#include "engine/core/Globals.h"
#include "engine/input/Input.h"
#include "engine/input/Picking.h"
#include "engine/ui/TextHolder.h"
#include "engine/ui/WorldSign.h"
#include "engine/ui/controls/Aside.h"
#include "engine/ui/controls/DropDown.h"
#include "engine/ui/controls/Toggle.h"
#include "platform/time/Clock.h"

#include <algorithm>

namespace {

constexpr double secondsOfADoubleTap = 0.7, secondsOfAGlance = 0.1;
/// As shares of the screen's shorter side: how far the second tap of a finger may fall from the first, and by
/// how much a tap may miss.
constexpr float widthOfASpot = 1 / 10.f, widthOfAMiss = 1 / 60.f;

double Now() {
    return The<Clock>().Now(Clock::Kind::Unscaled);
}

// On a screen of 1920 by 1080 a tenth is 108 pixels and a sixtieth is 18.
float OnScreen(float share) {
    const Vec2 screen = The<Display>().size;
    return std::min(screen.x, screen.y) * share;
}

/// A row of a list that the player has opened himself: it comes up beside his finger, as he expects.
bool IsChoice(const Ref<Node>& hit) {
    const auto control = hit ? hit->GetInParents<Control>() : nullptr;
    return control && !control.As<DropDown>() && control->GetNode().GetInParents<DropDown>();
}

/// All that it says of itself: what it does and costs, and whether it is on.
std::string WordsOf(const Control& control) {
    // The state comes first, so that switching a toggle changes the words even if its texts stay
    // the same. Texts of a control inside this one, or of an `Aside`, are left out.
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
    // The target stands for all that lies in it, so the label and the edge of one button are the
    // same sight.
    const auto target = NearestWith<PressTarget>(hit.node);
    const auto control = target ? target->Get<Control>() : nullptr;
    return {target ? target : hit.node, control ? WordsOf(*control) : "",
            static_cast<bool>(hit.node->GetInParents<WorldSign>())};
}

bool TappedSpot::Sight::IsSameThing(const Sight& other) const {
    return inWorld ? other.inWorld : !other.inWorld && node == other.node;
}

void TappedSpot::Watch(const PointerEvent& pointer) {
    // The pointer's own hit serves only if it is at exactly this pixel; otherwise the spot is
    // picked anew.
    if (!sights.empty())
        Notice(Sight::Of(pointer.hit.node && pointer.position == pixel ? pointer.hit : Picking::At(pixel)));
    if (The<Input>().ButtonHeld())
        lastHeldAt = Now();
}

void TappedSpot::Notice(Sight now) {
    // A control with new words is still the same thing, so it gets a time here but no second entry
    // below.
    if (IsReworded(now) && !readAt)
        readAt = SeenAt();
    if (!Known(now)) {
        now.seenAt = SeenAt();
        sights.push_back(std::move(now));
    }
}

double TappedSpot::SeenAt() const {
    // If the button was last held at 10.0, what comes up at 10.2 can be pressed from 10.7, the end
    // of the double tap. What comes up at 11.0 can be pressed from 11.1.
    return std::max(lastHeldAt + secondsOfADoubleTap, Now() + secondsOfAGlance);
}

bool TappedSpot::IsAt(Vec2 position) const {
    return !sights.empty() && glm::distance(position, pixel) <= OnScreen(widthOfASpot);
}

// The result points into `sights` and holds until that list next changes.
const TappedSpot::Sight* TappedSpot::Known(const Sight& now) const {
    const auto known = std::ranges::find_if(sights, [&](const Sight& each) { return each.IsSameThing(now); });
    return known == sights.end() ? nullptr : &*known;
}

// Needs a spot: `Watch` and `IsTooSoonFor` both make sure that `sights` is not empty before they
// get here.
bool TappedSpot::IsReworded(const Sight& now) const {
    const auto& tapped = sights.front();
    return now.node && now.node == tapped.node && now.words != tapped.words;
}

bool TappedSpot::IsTooSoonFor(const PointerEvent& press) const {
    if (!IsAt(press.position) || IsChoice(press.hit.node))
        return false;
    const auto wanted = Sight::Of(press.hit);
    // Must come before the lookup below, which would find the tapped control under its old time
    // and let the press through.
    if (IsReworded(wanted))
        return readAt && Now() < *readAt;
    const auto* known = Known(wanted);
    // What lies beside the spot has come with the latest that is there.
    return Now() < (known ? *known : sights.back()).seenAt;
}

void TappedSpot::Remember(const PointerEvent& press) {
    auto tapped = Sight::Of(press.hit);
    const bool isOnTarget = !tapped.inWorld && NearestWith<PressTarget>(press.hit.node);
    // A press on a bare panel near the old spot keeps that spot and its times.
    if (!tapped.inWorld && !isOnTarget && IsAt(press.position))
        return;
    pixel = press.position;
    // What is there at the tap keeps its `seenAt` of minus infinity, so it can be pressed again at
    // once.
    sights = {std::move(tapped)};
    readAt.reset();
    if (isOnTarget)
        return;
    // The tap hit no target, so what lies just around it counts as seen too. A player who missed a
    // button by a few pixels can then try again without delay.
    const float miss = OnScreen(widthOfAMiss);
    for (const Vec2 aside : {Vec2(miss, 0), Vec2(-miss, 0), Vec2(0, miss), Vec2(0, -miss)})
        sights.push_back(Sight::Of(Picking::At(pixel + aside)));
}
