#include "battle/sides/buildings/BuildingRenderSettings.h"

#include "foundation/spawn/SpawnAreaCircle.h"

namespace Tessaron {

/// On the player's island in a battle, where the camera stands behind it: the houses turn round to face the
/// camera, and people gather where neither a roof nor the cards hide them.
class IslandSeenFromBehind : public Component {
public:
    /// People stand on the lawn, or where that is built on, in the nearest alley of the front row.
    float depthOfLawn = -1.1f, depthOfAlleys = -0.2f;
    std::vector<float> alleys{0.8f, -0.8f, 2.4f, -2.4f};

    void Fields(FieldVisitor& v) override;

    void Start() override {
        const auto houses = GetNode().GetAllInChildren<BuildingRenderSettings>();
        for (const auto& house : houses) {
            house->normalBuildingModel->Parent()->RotateLocal(Math::up, 180);
            house->GetNode().GetInChildren<SpawnAreaCircleSettings>()->GetNode().SetPosition(
                GetNode().TransformPoint(YardOf(PlaceOf(house), houses)));
        }
    }

private:
    using House = Ref<BuildingRenderSettings>;

    Vec3 PlaceOf(const House& house) const {
        return GetNode().InverseTransformPoint(house->GetNode().Position());
    }

    Vec3 YardOf(Vec3 place, const std::vector<House>& houses) const {
        constexpr float roomOfAHouse = 0.9f;
        const Vec3 lawn{place.x, place.y, depthOfLawn};
        const auto standsThere = [&](const House& other) {
            return glm::distance(PlaceOf(other), lawn) < roomOfAHouse;
        };
        if (std::ranges::none_of(houses, standsThere))
            return lawn;
        return {std::ranges::min(alleys, {}, [&](float x) { return std::abs(x - place.x); }), place.y,
                depthOfAlleys};
    }
};

COMPONENT(IslandSeenFromBehind, depthOfLawn, depthOfAlleys, alleys)

} // namespace Tessaron
