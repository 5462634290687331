/*
 * Snaps a troop's card to the spawn places. The same search yields the place for a drop and for
 * the marker, so the marker stands where the troop would appear.
 */
#include "battle/sides/cards/SlotTroopRender.h"

#include "battle/sides/cards/DropPlaces.h"
#include "battle/sides/cards/TroopsBuider.h"
#include "engine/tweens/Tween.h"

COMPONENT(TroopMarkerSettings, ring, lane, troop)

namespace {

/// The places stand above the sand, on which the marker lies.
constexpr Vec3 fromPlaceToSand{0, -0.15f, 0};
constexpr float secondsBetweenLanes = 0.12f;
constexpr float alphaWithoutPlace = 0.28f;

} // namespace

std::optional<Vec3> SlotTroopRender::FreePlaceFor(Vec3 ground) const {
    // The depth of the nearest lane replaces the finger's, so how far up the field the finger is
    // does not affect which place is nearest.
    ground.z = DropPlaces::PlaceNear(ground.x, View.PlacesSpawnZone1).value_or(ground).z;
    return DropPlaces::FindFreePositionForRespawnFromPlaces(ground, View.PlacesSpawnZone1,
                                                            TroopsBuider::WalkAreaTroop(KindData().tag));
}

void SlotTroopRender::PlaceMarker(Node& marker, Vec3 ground) {
    const auto place = FreePlaceFor(ground);
    const auto parts = marker.Get<TroopMarkerSettings>();
    for (const auto& part : {parts->ring, parts->lane})
        part->SetActive(place.has_value());
    parts->troop->color.a = place ? 1 : alphaWithoutPlace;

    // A hidden marker has no lane to glide from, so it jumps. ShowShipMarker therefore activates
    // it after this call.
    const auto before = marker.ActiveSelf() ? marked : std::nullopt;
    marked = place;
    // Leaves a glide to the same place running instead of starting it anew each frame.
    if (place && before == place)
        return;
    Tween::KillAllOf(marker);
    if (place && before)
        Tween::Move(marker, *place + fromPlaceToSand, secondsBetweenLanes);
    else
        marker.SetPosition(place ? *place + fromPlaceToSand : ground);
}
