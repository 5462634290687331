/*
 * Makes the node from the pattern only when there is none, and places it before turning it, since
 * `LookAt` depends on where it stands.
 */
#include "battle/troops/views/ShotRender.h"

#include "engine/scene/Templates.h"

void ShotRender::SetState(Vec3 startPoint, Vec3 direction) {
    if (!node)
        node = Instantiate(pattern);
    node->SetPosition(startPoint);
    node->LookAt(direction);
}

void ShotRender::SetParent(const Ref<Node>& parent) const {
    if (node)
        node->SetParent(parent);
}

void ShotRender::MoveTo(Vec3 position) const {
    if (node)
        node->SetPosition(position);
}
