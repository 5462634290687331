/*
 * Builds a racer's ship from a template node: the constructor takes the settings from the node and
 * adds the racer's record, and each text becomes a component with an update of its own.
 */
#include "naval/meta/race/RacerShip.h"

namespace Tessaron {

COMPONENT(RacerSettings, name, position, salut)

void Text3DRenderComponent::Update() {
    // A template may lack the label, and an unchanged text is not set again.
    if (data.textRender && data.textRender->Text() != state.text)
        data.textRender->SetText(state.text);
}

RacerShip::RacerShip(const Ref<Node>& pattern, Racer::Data data, Vec3 position, const Ref<Node>& world)
    : NodeEntity(pattern, position, world), settings(node->Get<RacerSettings>()),
      racer(Add<Racer>(std::move(data))) {}

Ref<Text3DRenderComponent> RacerShip::AddText(const Text3DRenderComponent::Data& label, std::string id,
                                              std::string text) {
    return Add<Text3DRenderComponent>(label, Text3DRenderComponent::State{std::move(id), std::move(text)})
        ->Run(&Text3DRenderComponent::Update);
}

} // namespace Tessaron
