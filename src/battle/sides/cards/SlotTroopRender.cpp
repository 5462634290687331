#include "battle/sides/cards/SlotTroopRender.h"

#include "battle/sides/cards/DropPlaces.h"
#include "battle/sides/cards/TroopsBuider.h"

std::optional<Vec3> SlotTroopRender::FreePlaceFor(Vec3 ground) const {
    ground.z = DropPlaces::DepthNear(ground.x, View.PlacesSpawnZone1).value_or(ground.z);
    return DropPlaces::FindFreePositionForRespawnFromPlaces(ground, View.PlacesSpawnZone1,
                                                            TroopsBuider::WalkAreaTroop(KindData().tag));
}

void SlotTroopRender::PlaceMarker(Node& marker, Vec3 pos) {
    zPosSpawn = DropPlaces::DepthNear(pos.x, View.PlacesSpawnZone1).value_or(zPosSpawn);
    marker.SetPosition({pos.x, pos.y, zPosSpawn});

    if (const auto lane = marker.Find("Lane")) {
        const auto place = FreePlaceFor(pos);
        lane->SetActive(place.has_value());
        if (place)
            lane->SetPosition({place->x, pos.y, place->z});
    }
}
