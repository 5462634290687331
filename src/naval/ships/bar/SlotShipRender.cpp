/*
 * Turns the point of a drop into a place for a ship on the beach. The x is held between the ends
 * of the beach and the z is replaced by its middle; `LaunchPlaces` then looks for room around that
 * point for a ship of the card's kind.
 */
#include "naval/ships/bar/SlotShipRender.h"

#include "engine/core/Strings.h"
#include "engine/physics/Collider.h"
#include "naval/ships/bar/LaunchPlaces.h"
#include "naval/ships/bar/ShipsBuider.h"

namespace Tessaron {

Bounds SlotShipRender::Beach() const {
    const auto box = View.BeachSide1 ? View.BeachSide1->Get<Collider>() : nullptr;
    return box ? box->WorldBounds() : Bounds();
}

float SlotShipRender::WithinBeach(float x) const {
    return std::clamp(x, Beach().Min().x, Beach().Max().x);
}

// On a full beach the ship appears in the middle all the same.
std::optional<Vec3> SlotShipRender::FreePlaceFor(Vec3 ground) const {
    const Vec3 wanted{WithinBeach(ground.x), ground.y, Beach().center.z};
    const Vec3 size = ShipsBuider::WalkAreaShip(Strings::ToLower(KindData().tag));
    return LaunchPlaces::FindFreePositionForRespawn(wanted, Beach(), size).value_or(Math::zero);
}

void SlotShipRender::PlaceMarker(Node& marker, Vec3 ground) {
    // The marker shows the drop held to the beach, not the free place, so the ship may come to lie
    // beside it.
    marker.SetPosition({WithinBeach(ground.x), ground.y, zPosSpawn});
}

} // namespace Tessaron
