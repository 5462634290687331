#include "battle/sides/buildings/BuildingRenderSettings.h"

#include "foundation/spawn/SpawnAreaCircle.h"

namespace Tessaron {

/// On the player's island in a battle, where the camera stands behind it: the houses turn round to face the
/// camera, and people gather where neither a roof nor the cards hide them.
class IslandSeenFromBehind : public Component {
public:
    /// The people of each house have a part of a lawn for themselves: the nearest that is free, on the lawn
    /// of the back row if there is one. When the lawns are full they move closer together, and on an island
    /// full of houses they spread over the alleys of the front row.
    std::vector<float> depthsOfLawns{-1.1f, -0.1f};
    float halfWidthOfLawns = 3.2f, depthOfAlleys = -0.1f;
    std::vector<float> alleys{0.8f, -0.8f, 2.4f, -2.4f};

    void Fields(FieldVisitor& v) override;

    void Start() override {
        const auto houses = GetNode().GetAllInChildren<BuildingRenderSettings>();
        std::vector<Vec3> places, yards;
        for (const auto& house : houses)
            places.push_back(GetNode().InverseTransformPoint(house->GetNode().Position()));
        for (size_t i = 0; i < houses.size(); ++i) {
            yards.push_back(YardOf(places[i], places, yards));
            houses[i]->normalBuildingModel->Parent()->RotateLocal(Math::up, 180);
            houses[i]->GetNode().GetInChildren<SpawnAreaCircleSettings>()->GetNode().SetPosition(
                GetNode().TransformPoint(yards[i]));
        }
    }

private:
    static bool IsFree(Vec3 spot, const std::vector<Vec3>& houses, const std::vector<Vec3>& yards,
                       float roomOfAYard) {
        constexpr float roomOfAHouse = 0.9f;
        const auto isInTheWay = [&](Vec3 house) {
            const bool hides = house.z < spot.z && std::abs(house.x - spot.x) < roomOfAHouse;
            return hides || glm::distance(house, spot) < roomOfAHouse;
        };
        const auto isTaken = [&](Vec3 yard) { return glm::distance(yard, spot) < roomOfAYard; };
        return std::ranges::none_of(houses, isInTheWay) && std::ranges::none_of(yards, isTaken);
    }

    Vec3 YardOf(Vec3 place, const std::vector<Vec3>& houses, const std::vector<Vec3>& yards) const {
        constexpr float stepAside = 0.1f, roomOfAYard = 0.7f, roomInACrowd = 0.3f;
        for (const float room : {roomOfAYard, roomInACrowd})
            for (const float depth : depthsOfLawns)
                for (float aside = 0; aside < 2 * halfWidthOfLawns; aside += stepAside)
                    for (const float x : {place.x - aside, place.x + aside})
                        if (const Vec3 spot{x, place.y, depth};
                            std::abs(x) <= halfWidthOfLawns && IsFree(spot, houses, yards, room))
                            return spot;
        const auto wayAndCrowd = [&](float x) {
            const auto isThere = [&](Vec3 yard) { return yard.x == x && yard.z == depthOfAlleys; };
            return std::pair(std::ranges::count_if(yards, isThere), std::abs(x - place.x));
        };
        return {std::ranges::min(alleys, {}, wayAndCrowd), place.y, depthOfAlleys};
    }
};

COMPONENT(IslandSeenFromBehind, depthsOfLawns, halfWidthOfLawns, depthOfAlleys, alleys)

} // namespace Tessaron
