/*
 * Turns a pixel into a point of the field by a ray from the main camera, and picks spawn places
 * near such a point. SlotTroopRender uses both picks in turn: PlaceNear finds the lane, and the
 * search for a free place starts from there.
 */
#include "battle/sides/cards/DropPlaces.h"

#include "battle/sides/ViewBattlefield.h"
#include "engine/core/Find.h"
#include "engine/input/Input.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"

namespace {

constexpr float reachOfField = 100, reachOfGround = 120;

// Empty without a main camera as well as without a hit.
std::optional<Hit> Under(Vec2 pixel, float reach, LayerMask layers) {
    const auto camera = Camera::Main();
    if (!camera)
        return {};
    const Ray ray = camera->ScreenPointToRay(pixel);
    return The<Physics>().Ray(ray.origin, ray.direction, reach, layers);
}

} // namespace

bool DropPlaces::IsBattlefield() {
    return Under(The<Input>().PointerPosition(), reachOfField, LayerMask::Of("Props", "BoundsShip"))
        .has_value();
}

Vec3 DropPlaces::GroundAt(Vec2 pixel) {
    const auto hit = Under(pixel, reachOfGround, LayerMask::Of("Props"));
    return hit ? hit->point : Math::zero;
}

Vec3 DropPlaces::GetPos() {
    return GroundAt(The<Input>().PointerPosition());
}

std::optional<Vec3> DropPlaces::PlaceNear(float x, const std::vector<Ref<Node>>& places) {
    const auto positions = ViewBattlefield::PositionsOf(places);
    if (positions.empty())
        return {};
    // For x = 1.2 and places at 0, 1 and 2 the gaps are 1.2, 0.2 and 0.8, so the second wins.
    return std::ranges::min(positions, {}, [x](Vec3 place) { return std::abs(place.x - x); });
}

std::optional<Vec3> DropPlaces::FindFreePositionForRespawnFromPlaces(Vec3 priority,
                                                                     const std::vector<Ref<Node>>& places,
                                                                     Vec3 size) {
    auto positions = ViewBattlefield::PositionsOf(places);
    // Once sorted by nearness, the first free place is the answer; equally near ones keep their
    // given order.
    std::ranges::stable_sort(positions, {}, [&](Vec3 place) { return glm::distance(place, priority); });
    // The box is given by its half size: 0.7 wide, it reaches 0.35 to either side.
    const Vec3* free =
        FindIf(positions, [&](Vec3 place) { return !ViewBattlefield::IsOccupied({place, size / 2.f}); });
    return free ? std::optional(*free) : std::nullopt;
}
