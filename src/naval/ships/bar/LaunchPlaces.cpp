/*
 * Looks for room to launch a ship. The wanted point is tried first, then pairs of points on either
 * side of it, each pair a step further out, until one is free or both sides have left the area.
 */
#include "naval/ships/bar/LaunchPlaces.h"

#include "naval/ships/ViewBattlefield.h"

namespace Tessaron::LaunchPlaces {

namespace {

bool IsFree(Vec3 point, const Bounds& respawnArea, const ShipList& ships, Vec3 sizeShip) {
    // `Bounds` takes half sizes: a ship 2 wide reaches 1 to each side. Its centre has to lie in
    // the area, but the box may stick out.
    const Bounds room{point, sizeShip / 2.f};
    return respawnArea.Contains(point) && !ViewBattlefield::IsKept(room) &&
           std::ranges::none_of(ships,
                                [&](const Ref<IShip>& ship) { return ship->WalkSize().Intersects(room); });
}

} // namespace

std::optional<Vec3> FindFreePositionForRespawn(Vec3 wanted, const Bounds& respawnArea, Vec3 sizeShip) {
    const auto ships = ViewBattlefield::Ships();
    if (IsFree(wanted, respawnArea, ships, sizeShip))
        return wanted;
    return NextPointForRespawn(wanted, 1, respawnArea, ships, sizeShip);
}

std::optional<Vec3> NextPointForRespawn(Vec3 curr, int step, const Bounds& respawnArea, const ShipList& ships,
                                        Vec3 sizeShip) {
    constexpr float stepLength = 0.4f;
    for (;; ++step) {
        const Vec3 aside = Math::right * (stepLength * static_cast<float>(step));
        // One side may run out first, and the other goes on. From -4.3, beside an area of -4 to 4,
        // step 1 reaches -3.9; from -4.5 it gets no further than -4.1, and the search ends with
        // nothing.
        if (!respawnArea.Contains(curr - aside) && !respawnArea.Contains(curr + aside))
            return {};
        for (const Vec3 point : {curr - aside, curr + aside})
            if (IsFree(point, respawnArea, ships, sizeShip))
                return point;
    }
}

} // namespace Tessaron::LaunchPlaces
