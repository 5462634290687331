#include "naval/debug/combat/ScriptedCaptain.h"

#include "battle/sides/cards/UnitsBuilderRender.h"
#include "naval/combat/mode/TessaronMode.h"

namespace Tessaron {

Ref<UnitsBuilderRender> ScriptedCaptain::Bar() const {
    return mode.As<TessaronMode>()->player1->ShipBuilder->Bar();
}

// A card that is dropped on a ship finds room beside it, so every lane is free.
std::vector<float> ScriptedCaptain::FreeLanes() const {
    return {-1.2f, 0, 1.2f};
}

std::optional<float> ScriptedCaptain::ThreatenedLane() {
    constexpr float reachOfBroadside = 2;
    const auto afloat = [this](Side side) {
        // Not from the registry, which leaves out the ships that a lesson holds still.
        std::vector<Ref<IShip>> ships;
        for (const Side builder : {Side::First, Side::Second})
            for (const auto& ship : mode.As<TessaronMode>()->PlayerOf(builder).ShipBuilder->Ships())
                if (!ship->IsDie() && ship->GetSide() == side)
                    ships.push_back(ship);
        return ships;
    };
    const auto enemies = afloat(Side::Second), own = afloat(Side::First);
    ForgetAllBut({enemies.begin(), enemies.end()});

    std::optional<Vec3> nearest;
    for (const auto& enemy : enemies) {
        const Vec3 at = enemy->Transform()->Position();
        const auto meets = [&](const auto& mine) {
            const Vec3 way = at - mine->Transform()->Position();
            return std::abs(way.x) < reachOfBroadside && way.z > -1;
        };
        if ((!nearest || at.z < nearest->z) && std::ranges::none_of(own, meets) && Notices(*enemy))
            nearest = at;
    }
    if (!nearest)
        return {};

    // At ships that sail in a bunch he aims for the middle.
    Bounds bunch{*nearest};
    for (const auto& enemy : enemies)
        if (const Vec3 at = enemy->Transform()->Position(); glm::distance(at, *nearest) < reachOfBroadside)
            bunch.Encapsulate(at);
    return bunch.center.x;
}

} // namespace Tessaron
