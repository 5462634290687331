/*
 * Follows one press of the left button from its start to its end and tells the nodes concerned.
 * Each frame Route picks what is under the pointer, updates the hovered nodes and then starts,
 * continues or ends the press. The targets are collected at the press and at the start of a drag,
 * so later events reach them wherever the pointer is. The one `event` is kept between frames and
 * carries the press position and the dragged node along.
 */
#include "engine/input/PointerRouter.h"

#include "engine/Display.h"
#include "engine/input/Input.h"
#include "engine/input/Picking.h"
#include "engine/ui/controls/Button.h"

#include <algorithm>

namespace {

/// How far a tap may slip, as a share of the screen's shorter side.
constexpr float slipOfATap = 1 / 60.f;

template <class Target>
void Tell(const std::vector<Ref<Target>>& targets, void (Target::*what)(const PointerEvent&),
          const PointerEvent& event) {
    // Asked anew before each call, because a target called earlier may have destroyed the next.
    for (const auto& target : targets)
        if (target)
            Guarded(*target.Body(), [&] { (*target.*what)(event); });
}

template <class Target>
void TellNode(const Ref<Node>& node, void (Target::*what)(const PointerEvent&), const PointerEvent& event) {
    if (node)
        Tell(TargetsOn<Target>(*node), what, event);
}

// Works on a copy, so the lists of the press keep a target that is switched off, and End can still
// tell it.
template <class Target> std::vector<Ref<Target>> StillLive(std::vector<Ref<Target>> targets) {
    std::erase_if(targets,
                  [](const auto& target) { return !target || !As<Component>(target.Body())->IsLive(); });
    return targets;
}

} // namespace

void PointerRouter::Route() {
    const auto& input = The<Input>();
    event.position = input.PointerPosition();
    event.delta = input.PointerDelta();
    event.wheel = input.Wheel();
    // Without a pointer the hit is empty, so Hover tells all hovered nodes of an exit.
    event.hit = input.HasPointer() ? Picking::At(event.position, event.dragged) : PointerHit();
    tapped.Watch(event);

    Hover();
    if (event.wheel != 0)
        TellNode(NearestWith<WheelTarget>(event.hit.node), &WheelTarget::OnWheel, event);
    // In the frame of the press there is no Continue, so a target hears OnPointerDown one frame
    // before the first OnPointerHeld.
    if (input.ButtonPressed())
        Begin();
    else if (press)
        Continue();
    // Comes after Continue, so the last movement before the release still counts as straying or
    // dragging.
    if (press && !input.ButtonHeld())
        End();
}

void PointerRouter::CallOff() {
    // Only marks the press; End runs when Route finds the button up.
    if (press)
        press->calledOff = true;
}

void PointerRouter::Hover() {
    // The hit node and all its parents count as hovered. When the pointer goes from one child to
    // its sibling, the parent is in both lists and hears nothing.
    std::vector<Ref<Node>> now;
    for (auto node = event.hit.node; node; node = node->Parent())
        now.push_back(node);
    const auto before = std::exchange(hovered, now);

    for (const auto& node : before)
        if (std::ranges::count(now, node) == 0)
            TellNode(node, &HoverTarget::OnPointerExit, event);
    for (const auto& node : now)
        if (std::ranges::count(before, node) == 0)
            TellNode(node, &HoverTarget::OnPointerEnter, event);
}

void PointerRouter::Begin() {
    event.pressPosition = event.position;
    onAnyDown.Raise(event);
    // Set before the check for a press too soon. Such a press has no targets, so nobody hears of
    // it or of a click, but a drag can still begin from its origin.
    press = Press{event.hit};
    if (tapped.IsTooSoonFor(event))
        return;
    tapped.Remember(event);
    press->node = NearestWith<PressTarget>(event.hit.node);
    if (press->node)
        press->pressed = TargetsOn<PressTarget>(*press->node);
    Tell(press->pressed, &PressTarget::OnPointerDown, event);
}

void PointerRouter::Continue() {
    const Vec2 screen = The<Display>().size;
    // Once strayed, a press stays so, even if the pointer returns. On a screen of 1080 by 1920 the
    // limit is 18 pixels.
    press->strayed |=
        glm::distance(event.position, event.pressPosition) > std::min(screen.x, screen.y) * slipOfATap;
    // As long as nobody takes the drag, it is offered again in each frame.
    if (press->strayed && !press->isDrag)
        OfferDrag();
    if (event.delta != Vec2(0))
        Tell(StillLive(press->dragged), &DragTarget::OnDrag, event);
    if (The<Input>().ButtonHeld())
        Tell(StillLive(press->pressed), &PressTarget::OnPointerHeld, event);
}

void PointerRouter::OfferDrag() {
    // Starts where the press began, not where the pointer is by now, and climbs until a node has a
    // target that accepts.
    for (auto node = press->origin.node; node; node = node->Parent()) {
        press->dragged = TargetsOn<DragTarget>(*node);
        std::erase_if(press->dragged, [&](const auto& target) { return !target->TakesDrag(event); });
        if (press->dragged.empty())
            continue;
        press->isDrag = true;
        tapped.Forget();
        // From the next frame on, picking passes over this node and what is below it, so the drop
        // target under it can be found.
        event.dragged = node;
        return Tell(press->dragged, &DragTarget::OnBeginDrag, event);
    }
}

void PointerRouter::End() {
    // A finger that wanders over the world is moving the camera, also where no node has taken the drag.
    const bool isTap = !press->isDrag && !press->calledOff && !(press->origin.inWorld && press->strayed);
    // A press that found no target equals a release over none, which does no harm: the list of
    // pressed targets is empty then.
    const bool clicks = isTap && NearestWith<PressTarget>(event.hit.node) == press->node;

    // Goes to all that heard the press, also those switched off since; the click requires that
    // they are live.
    Tell(press->pressed, &PressTarget::OnPointerUp, event);
    if (clicks)
        Tell(StillLive(press->pressed), &PressTarget::OnClick, event);
    if (event.dragged && !press->calledOff)
        TellNode(NearestWith<DropTarget>(event.hit.node), &DropTarget::OnDrop, event);
    Tell(press->dragged, &DragTarget::OnEndDrag, event);
    // Cleared last, so that IsDragging and IsCalledOff still answer for this press while the
    // targets are told.
    press.reset();
    event.dragged = {};
}

std::vector<Ref<Node>> PointerRouter::InterfaceHits() const {
    const auto& input = The<Input>();
    return input.HasPointer() ? Picking::InterfaceAt(input.PointerPosition()) : std::vector<Ref<Node>>();
}

bool PointerRouter::IsTooSoonFor(Vec2 pixel) {
    tapped.Watch({});
    return tapped.IsTooSoonFor({.position = pixel, .hit = Picking::At(pixel)});
}

bool PointerRouter::IsOverButton() const {
    // Looks at all hits, not just the foremost, and at their parents, so a label on a button
    // counts too.
    return std::ranges::any_of(
        InterfaceHits(), [](const Ref<Node>& hit) { return static_cast<bool>(hit->GetInParents<Button>()); });
}
