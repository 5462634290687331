#pragma once

#include "battle/sides/cards/SlotUnitRender.h"
#include "engine/render/drawables/SpriteRenderer.h"

/// The parts of a troop's marker.
class TroopMarkerSettings : public Component {
public:
    /// Both are hidden while no place is free.
    Required<Node> ring, lane;
    Required<SpriteRenderer> troop;

    void Fields(FieldVisitor& v) override;
};

/// The card of a troop, which takes the nearest free place. Its marker stands there, wherever the finger is.
class SlotTroopRender final : public SlotUnitRender {
public:
    using SlotUnitRender::SlotUnitRender;

private:
    std::optional<Vec3> FreePlaceFor(Vec3 ground) const override;
    void PlaceMarker(Node& marker, Vec3 ground) override;

    std::optional<Vec3> marked;
};
