#include "battle/strikes/DisasterRender.h"

#include "engine/render/drawables/Livery.h"

COMPONENT(DisasterRenderSettings, effectCapture)

DisasterRender::DisasterRender(Ref<Node> given) : model(std::move(given)) {
    // A copy, because the effect outlasts the moment in which the model is hidden.
    if (const auto settings = model->Get<DisasterRenderSettings>(); settings && settings->effectCapture)
        effect = settings->effectCapture->CreateEffectOnCopy();
}

void DisasterRender::SetSide(Side side) const {
    if (const auto livery = model->Get<Livery>())
        livery->SetSide(side == Side::Second ? "red" : "blue");
}

void DisasterRender::Landing(Vec3 position) {
    if (effect)
        effect->Execute(position, Math::noTurn);
}
