#pragma once

#include "engine/paint/WorldLabel.h"
#include "engine/render/drawables/LineRenderer.h"
#include "foundation/effects/EffectCompoundSettings.h"
#include "naval/meta/map/NodeEntity.h"
#include "naval/meta/race/Racer.h"
#include "platform/Console.h"

namespace Tessaron {

/// Keeps a text over a racer as its state says.
class Text3DRenderComponent : public ComponentEntityOf<Text3DRenderComponent> {
public:
    struct Data {
        Ref<WorldLabel> textRender;

        FIELDS(textRender)
    };
    struct State {
        std::string id, text;
    };

    State state;

    Text3DRenderComponent(Data data, State state) : state(std::move(state)), data(std::move(data)) {}

    void Update();

private:
    Data data;
};

/// The line from a racer back to where its move began.
class RacerRenderTrailRender : public ComponentEntityOf<RacerRenderTrailRender> {
public:
    explicit RacerRenderTrailRender(Ref<LineRenderer> trail) : trail(std::move(trail)) {}

    void Update(Vec3 startPoint, Vec3 endPoint) { trail->SetPosition(0, {0, 0, startPoint.z - endPoint.z}); }

private:
    Ref<LineRenderer> trail;
};

/// The parts of a racer's template.
class RacerSettings : public Component {
public:
    Text3DRenderComponent::Data name, position;
    Ref<EffectCompoundSettings> salut;

    void Fields(FieldVisitor& v) override;
};

/// A racer on the water, in the race for a chest or on the score track.
class RacerShip : public NodeEntity {
public:
    RacerShip(const Ref<Node>& pattern, Racer::Data data, Vec3 position, const Ref<Node>& world);

    Racer::Data& Data() const { return racer->data; }

protected:
    Ref<Text3DRenderComponent> AddText(const Text3DRenderComponent::Data& label, std::string id,
                                       std::string text);

    const Ref<RacerSettings> settings;

private:
    const Ref<Racer> racer;
};

/// The player's ship in a list of ships. Where there is none, that is logged.
template <class Ship> Ref<Ship> PlayerShipOf(const OwnedList<Ship>& ships) {
    for (const auto& ship : ships)
        if (ship->Data().player)
            return ship;
    Console::Error("Player racer is not find !");
    return {};
}

} // namespace Tessaron
