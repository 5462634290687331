#include "naval/ships/bar/LaunchPlaces.h"

#include "naval/combat/ViewBattlefield.h"

namespace Tessaron::LaunchPlaces {

std::optional<Vec3> FindFreePositionForRespawn(Vec3 wanted, const Bounds& respawnArea, Vec3 sizeShip) {
    constexpr float stepLength = 0.4f;
    const auto ships = ViewBattlefield::Ships();
    const auto isFree = [&](Vec3 point) {
        return respawnArea.Contains(point) && std::ranges::none_of(ships, [&](const Ref<IShip>& ship) {
                   return ship->WalkSize().Intersects({point, sizeShip / 2.f});
               });
    };

    if (isFree(wanted))
        return wanted;
    for (float step = 1;; ++step) {
        const Vec3 aside = Math::right * (stepLength * step), left = wanted - aside, right = wanted + aside;
        if (!respawnArea.Contains(left) && !respawnArea.Contains(right))
            return {};
        if (isFree(left))
            return left;
        if (isFree(right))
            return right;
    }
}

} // namespace Tessaron::LaunchPlaces
