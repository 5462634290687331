/*
 * Alternates in one task between escorting the nearest friend ahead and returning home while there
 * is none. `Guard` awaits `Escort`, which runs until its ship is gone, dying or out of the lane,
 * and then searches again. Orders are repeated at each look, not only when they change.
 */
#include "naval/ships/captains/DogBehaviour.h"

#include "naval/ships/ViewBattlefield.h"

namespace Tessaron {

void DogBehaviour::Activate(Side side, bool) {
    homePosition = ship->Position();
    update = StartTask(Guard(side));
}

Ref<IShip> DogBehaviour::NearestFriendAhead(Side side) const {
    Ref<IShip> nearest;
    float least = std::numeric_limits<float>::infinity();
    for (const auto& other : ViewBattlefield::Ships(side)) {
        if (other->ID() == id)
            continue;
        const Vec3 way = other->Transform()->Position() - ship->Position();
        // Ahead is measured along the march of the side, the lane on x alone.
        const bool inLaneAhead =
            glm::dot(way, MarchDirection(side)) > 0 && std::abs(way.x) < data.distanceToSideViewShip;
        if (inLaneAhead && glm::length(way) < least) {
            least = glm::length(way);
            nearest = other;
        }
    }
    return nearest;
}

Routine DogBehaviour::Guard(Side side) {
    constexpr float atHome = 0.5f;
    for (;;) {
        if (const auto master = NearestFriendAhead(side)) {
            co_await Escort(master);
        } else {
            // Only z counts, so a ship beside its home, at another x, halts as well.
            if (std::abs(homePosition.z - ship->Position().z) < atHome)
                onStopEngine.Raise();
            else
                onMove.Raise(data.speedBackToHome, homePosition);
            co_await GameSeconds(2);
        }
        // A friend that is already dying ends the escort without a wait, and this one keeps the
        // loop from spinning within a frame.
        co_await NextFrame();
    }
}

Routine DogBehaviour::Escort(Ref<IShip> master) {
    constexpr float secondsBetweenLooks = 0.5f, matchesSpeedWithin = 1.4f;
    float lastZ = master->Transform()->Position().z;
    while (master && !master->IsDie()) {
        const Vec3 at = master->Transform()->Position(), way = at - ship->Position();
        // `std::exchange` gives the old z and keeps the new: from 10 to 12 in 0.5 seconds makes a
        // speed of 4. The first look finds no change and gives 0.
        const float masterSpeed = std::abs(std::exchange(lastZ, at.z) - at.z) / secondsBetweenLooks;
        if (const float distance = glm::length(way); distance < data.distanceStop)
            onStopEngine.Raise();
        else
            onMove.Raise(distance < matchesSpeedWithin * data.distanceStop ? masterSpeed : 0, at);
        if (std::abs(way.x) > data.distanceToSideViewShip)
            co_return;
        co_await GameSeconds(secondsBetweenLooks);
    }
}

} // namespace Tessaron
