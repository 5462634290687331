#include "engine/scene/Node.h"

void Arranger::SetHome(Vec2 home) {
    if (std::exchange(GetNode().home, home) != home)
        GetNode().MarkMoved();
}

namespace {

/// The node from which a place counts. A page counts from the screen, wherever in the world its parent is.
const Node* FrameOf(const Node& node, const Node* parent) {
    return parent && node.GetArranger() && !parent->GetArranger() ? nullptr : parent;
}

} // namespace

Vec3 Node::Home() const {
    if (arranger)
        arranger->Settle();
    return {home, 0};
}

void Node::MarkMoved() {
    if (std::exchange(worldIsStale, true))
        return;
    if (watchesMoves)
        for (auto* component : components)
            component->OnMoved();
    for (auto* child : children)
        child->MarkMoved();
}

void Node::RefreshWorld() const {
    world = Math::Compose(localPosition + Vec3(home, 0), localRotation, localScale);
    worldRotation = localRotation;
    // Asked also for a page: below a stale node all must be stale.
    if (const Mat4& outer = parent ? parent->LocalToWorld() : world; FrameOf(*this, parent)) {
        for (int i = 0; i < 4; ++i)
            world[i] = outer[0] * world[i].x + outer[1] * world[i].y + outer[2] * world[i].z;
        world[3] += outer[3];
        worldRotation = parent->worldRotation * localRotation;
    }
    worldIsStale = false;
}

void Node::SetLocalPosition(Vec3 position) {
    SetOffset(arranger ? position - Home() : position);
}

void Node::SetOffset(Vec3 offset) {
    localPosition = offset;
    MarkMoved();
}

void Node::SetLocalRotation(Quat rotation) {
    localRotation = rotation;
    MarkMoved();
}

void Node::SetLocalScale(Vec3 scale) {
    localScale = scale;
    MarkMoved();
}

Quat Node::Rotation() const {
    LocalToWorld();
    return worldRotation;
}

Vec3 Node::LossyScale() const {
    if (arranger)
        arranger->Settle();
    return FrameOf(*this, parent) ? parent->LossyScale() * localScale : localScale;
}

void Node::SetPosition(Vec3 position) {
    SetLocalPosition(FrameOf(*this, parent) ? parent->InverseTransformPoint(position) : position);
}

void Node::SetRotation(Quat rotation) {
    SetLocalRotation(
        glm::normalize(FrameOf(*this, parent) ? glm::conjugate(parent->Rotation()) * rotation : rotation));
}

void Node::LookAt(Vec3 point, Vec3 up) {
    if (!Math::Same(point, Position()))
        SetRotation(Math::LookRotation(point - Position(), up));
}

void Node::RotateLocal(Vec3 axis, float angle) {
    SetLocalRotation(glm::normalize(localRotation * Math::AngleAxis(angle, axis)));
}

// Level by level instead of by the inverse matrix, so that a scale of zero costs one axis and gives no NaN.
Vec3 Node::InverseTransformPoint(Vec3 point) const {
    if (isTop)
        return point;
    point = (FrameOf(*this, parent) ? parent->InverseTransformPoint(point) : point) - LocalPosition();
    if (localRotation != Math::noTurn)
        point = glm::conjugate(localRotation) * point;
    for (int i = 0; i < 3; ++i)
        point[i] = localScale[i] != 0 ? point[i] / localScale[i] : 0;
    return point;
}
