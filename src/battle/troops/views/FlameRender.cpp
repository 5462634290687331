#include "battle/troops/views/FlameRender.h"

#include "engine/effects/ParticleSystem.h"
#include "engine/scene/Templates.h"

void FlameRender::SetState(Vec3 startPoint, Vec3 direction) {
    if (!node)
        node = Instantiate(pattern);
    node->SetPosition(startPoint);
    node->LookAt(direction);
}

void FlameRender::Show() const {
    node->SetActive(false);
    node->SetActive(true);
}

void FlameRender::Hide() const {
    if (const auto flames = node ? node->GetInChildren<ParticleSystem>() : nullptr)
        flames->Stop();
}

void FlameRender::SetParent(const Ref<Node>& parent) const {
    if (node)
        node->SetParent(parent);
}
