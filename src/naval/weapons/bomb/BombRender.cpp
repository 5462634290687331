/*
 * Shows, moves and removes the model of a bomb, and takes the effect of its blast from settings
 * that the model may carry.
 */
#include "naval/weapons/bomb/BombRender.h"

namespace Tessaron {

COMPONENT(BombRenderSettings, effectExplosion)

BombRender::BombRender(Ref<Node> given) : model(std::move(given)) {
    // A model without these settings leaves the slot as it was made by default.
    if (const auto settings = model->Get<BombRenderSettings>())
        effectExplosion = EffectSlot(settings->effectExplosion);
}

void BombRender::SetState(Vec3 startPoint, Vec3 directionPoint) const {
    Show();
    model->SetPosition(startPoint);
    model->LookAt(directionPoint);
}

void BombRender::MoveTo(Vec3 position) const {
    if (model)
        model->SetPosition(position);
}

void BombRender::Destroy() const {
    if (model)
        model->Destroy();
}

} // namespace Tessaron
