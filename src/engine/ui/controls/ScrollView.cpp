/*
 * Moves the content by drag, wheel or code and keeps its anchored position within a range worked
 * out afresh from the current sizes. A drag sets the position directly, while LateUpdate measures
 * how fast it moves; after release, that velocity drives the glide. The grip tells the two phases
 * apart: while it is set, the finger leads and the wheel is ignored.
 */
#include "engine/ui/controls/ScrollView.h"

#include "engine/data/DataFolder.h"

COMPONENT(ScrollView, content, horizontal, vertical, interactable)

namespace {

constexpr float unitsPerNotch = 140;
// A pull of 100 past an end moves the content by 35.
constexpr float giveBeyondEnds = 0.35f;
constexpr float slowestGlide = 12;

// Rates of decay, per second.
constexpr float friction = 2.5f;
constexpr float frictionBeyondEnds = 30;
constexpr float spring = 14;
constexpr float forgetting = 25;

// The share that is left after this time. Two short frames multiply to the same as one long one,
// so the motion does not depend on the frame rate.
float Left(float rate, float seconds) {
    return std::exp(-rate * seconds);
}

} // namespace

void ScrollView::Check() const {
    if (content && (content == &GetRect() || !content->GetNode().IsWithin(GetNode())))
        throw DataError("expected the content below the scroll view");
}

void ScrollView::OnDisable() {
    grip.reset();
    velocity = {};
}

Rect ScrollView::Range() const {
    const Node& node = content->GetNode();
    const Vec2 home = node.LocalPosition() - node.Offset(), scale = node.LocalScale();
    const Rect view = Viewport().Area(), whole = content->Area();
    // For a view of 1000 and unscaled content of 5000 that start at the same top, this gives -4000
    // to 0. Content smaller than the view would turn the range round, so that axis is pinned to 0
    // below.
    Rect range{view.max - home - whole.max * scale, view.min - home - whole.min * scale};
    for (int axis = 0; axis < 2; ++axis)
        if (range.min[axis] > range.max[axis])
            range.min[axis] = range.max[axis] = 0;
    return range;
}

Vec2 ScrollView::NormalizedPosition() const {
    const Rect range = Range();
    const Vec2 at = content->AnchoredPosition();
    return {Math::InverseLerp(range.max.x, range.min.x, at.x),
            Math::InverseLerp(range.max.y, range.min.y, at.y)};
}

void ScrollView::SetPosition(int axis, float share) {
    Vec2 position = content->AnchoredPosition();
    // The beginning is the maximum, so the share is turned round: 0.25 in a range of -4000 to 0
    // gives -1000.
    position[axis] = Range().PointAt(Vec2(1 - Math::Clamp01(share)))[axis];
    content->SetAnchoredPosition(position);
    velocity[axis] = 0;
}

void ScrollView::JumpTo(Vec2 position) {
    const Rect range = Range();
    // The axes are 1 or 0, so the mix takes the new position where scrolling is on and keeps the
    // old one elsewhere.
    content->SetAnchoredPosition(
        glm::mix(content->AnchoredPosition(), glm::clamp(position, range.min, range.max), Axes()));
    velocity = {};
}

bool ScrollView::TakesDrag(const PointerEvent& event) const {
    const Vec2 way = glm::abs(event.position - event.pressPosition);
    return content && interactable && (way.x > way.y ? horizontal : vertical);
}

void ScrollView::OnBeginDrag(const PointerEvent& event) {
    lastPosition = content->AnchoredPosition();
    // Measured from where the pointer was before this event, so the movement that began the drag
    // is not lost.
    grip = lastPosition - Viewport().ToLocal(event.position - event.delta);
    velocity = {};
}

void ScrollView::OnDrag(const PointerEvent& event) {
    if (!grip)
        return;
    const Rect range = Range();
    const Vec2 pulled = Viewport().ToLocal(event.position) + *grip;
    const Vec2 given = glm::mix(glm::clamp(pulled, range.min, range.max), pulled, giveBeyondEnds);
    content->SetAnchoredPosition(glm::mix(content->AnchoredPosition(), given, Axes()));
}

void ScrollView::OnWheel(const PointerEvent& event) {
    if (content && interactable && !grip)
        JumpTo(content->AnchoredPosition() +
               (vertical ? Vec2(0, 1) : Vec2(1, 0)) * event.wheel * unitsPerNotch);
}

void ScrollView::LateUpdate() {
    const float seconds = The<Clock>().UnscaledDelta();
    // Without time passed, the division for the velocity below would fail.
    if (!content || !interactable || seconds <= 0)
        return;
    if (!grip)
        return Glide(seconds);
    const Vec2 position = content->AnchoredPosition();
    // Smooths out single frames: at 60 frames a second about 66 percent of the old velocity stays.
    // A finger that rests before it lets go brings it down towards zero.
    velocity = glm::mix((position - lastPosition) / seconds, velocity, Left(forgetting, seconds));
    lastPosition = position;
}

void ScrollView::Glide(float seconds) {
    const Rect range = Range();
    Vec2 position = content->AnchoredPosition() + velocity * seconds;
    for (int axis = 0; axis < 2; ++axis) {
        if (Axes()[axis] == 0)
            continue;
        const float inside = std::clamp(position[axis], range.min[axis], range.max[axis]);
        const float beyond = (position[axis] - inside) * Left(spring, seconds);
        // The decay alone would never quite arrive, so the last half unit is skipped.
        position[axis] = std::abs(beyond) < 0.5f ? inside : inside + beyond;
        // Past an end the velocity dies much faster, so that the spring soon wins.
        velocity[axis] *= Left(beyond == 0 ? friction : frictionBeyondEnds, seconds);
        if (std::abs(velocity[axis]) < slowestGlide)
            velocity[axis] = 0;
    }
    if (position != content->AnchoredPosition())
        content->SetAnchoredPosition(position);
}
