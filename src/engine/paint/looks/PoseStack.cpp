/*
 * Builds the brush for each shown node from its place and the poses of the looks above it. The
 * stack holds the path down to the node last asked for, each level with its combined pose and its
 * own look. Nodes must therefore come parents first, one branch after the other.
 */
#include "engine/paint/looks/PoseStack.h"

Brush PoseStack::BrushFor(const ShownNode& shown) {
    const Node& node = shown.GetNode();
    const Node* parent = node.Parent().Get();
    // Drops finished branches until the parent is on top. If it is not there at all, the stack
    // empties and the node starts with a neutral pose.
    while (!levels.empty() && levels.back().node != parent)
        levels.pop_back();

    Level level = levels.empty() ? Level() : levels.back();
    // This is still the parent's look, copied with its level; the node's own replaces it below.
    if (level.look)
        level.Add(level.look->PoseOf(node), *shown.rect);
    level.node = &node;
    level.look = node.Get<Look>().Get();
    if (level.look && !level.look->IsLive())
        level.look = nullptr;
    // Comes before the children's PoseOf, which may use what OwnPose worked out.
    if (level.look)
        Guarded(Watch(level.look), [&] { level.Add(level.look->OwnPose(), *shown.rect); });
    levels.push_back(level);

    const Mat4& place = node.LocalToWorld();
    const Pose& pose = level.pose;
    return {.axisX = Vec2(place[0]) * pose.scale,
            .axisY = Vec2(place[1]) * pose.scale,
            .origin = Vec2(place[3]) * pose.scale + pose.shift,
            .tint = Color().WithAlpha(shown.alpha * pose.alpha),
            .clip = shown.clip,
            .sharpness = shown.page->ScaleFactor(),
            .textTint = pose.textTint};
}

void PoseStack::Level::Add(const Pose& own, RectTransform& rect) {
    const Mat4& place = rect.GetNode().LocalToWorld();
    // The last component is 1 for a point and 0 for a direction, so the shift is turned and scaled
    // but not moved.
    const Vec2 middle = place * Vec4(rect.Area().Center(), 0, 1), shift = place * Vec4(own.shift, 0, 0);
    // Scaling about the middle needs a shift to hold it in place: at scale 0.5 a middle at 100
    // would go to 50, and 100 × (1 - 0.5) brings it back. The scale gathered so far applies to
    // this shift, so it must be used before it is updated.
    pose.shift += (middle * (1 - own.scale) + shift) * pose.scale;
    pose.scale *= own.scale;
    pose.alpha *= own.alpha;
    pose.textTint = pose.textTint * own.textTint;
}
