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
    const auto enemies = ViewBattlefield::Ships(Side::Second), own = ViewBattlefield::Ships(Side::First);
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
    return nearest ? std::optional(nearest->x) : std::nullopt;
}

} // namespace Tessaron
