/*
 * Runs the repeated look that the shapes of view share, and holds helpers for lists of parts.
 * Activating stores tags and filter and starts a timer; at each turn the list is emptied and the
 * shape's own Look fills it, testing colliders or objects against those tags and that filter.
 */
#include "battle/troops/sight/ViewArea.h"

void ViewArea::Activate(const PartTags& parts, OwnerFilter onSpecialPass) {
    tags = parts;
    filter = std::move(onSpecialPass);
    looks.Cancel();
    // Not a routine: hundreds of these wait at any time, and a timer costs nothing until it is due.
    looks = Timer::In(*this, 0, [this] { LookAnew(); }, std::numeric_limits<int>::max(), interval);
}

void ViewArea::LookAnew() {
    seen.clear();
    // Deactivate is virtual, so a shape that keeps more than the list can drop it here too.
    viewPoint ? Look() : Deactivate();
}

bool ViewArea::HasWantedTag(const Ref<PartObject>& part) const {
    return HasTagAmong(part, tags);
}

Ref<PartObject> ViewArea::WantedPartOf(const Collider& collider) const {
    auto part = collider.GetNode().Get<PartObject>();
    // The tag test comes first because it also rejects null, which makes the owner readable after
    // it.
    return HasWantedTag(part) && Passes(part->Owner.Get()) ? part : nullptr;
}

bool HasTagAmong(const Ref<PartObject>& part, const PartTags& tags) {
    return part && std::ranges::find(tags, part->tag) != tags.end();
}

Ref<PartObject> NearestPart(const PartList& parts, Vec3 from, float minDistance, float maxDistance) {
    Ref<PartObject> nearest;
    for (const auto& part : parts) {
        if (!part)
            continue;
        const float distance = glm::distance(from, part->GetNode().Position());
        if (minDistance < distance && distance < maxDistance) {
            nearest = part;
            // Narrowing the limit to each find leaves only strictly nearer parts to replace it, so
            // the first of equals stays.
            maxDistance = distance;
        }
    }
    return nearest;
}

PartList OrderedByAngle(PartList parts, const Node& viewer) {
    std::erase(parts, nullptr);
    std::ranges::stable_sort(parts, {}, [&](const Ref<PartObject>& part) {
        return Math::Angle(viewer.Forward(), part->GetNode().Position() - viewer.Position());
    });
    return parts;
}
