#include "battle/sides/buildings/BuildingRenderSettings.h"
#include "foundation/spawn/SpawnAreaCircle.h"

namespace Tessaron {

/// On the player's island in a battle, where the camera stands behind it: the houses turn round to face the
/// camera, and people gather in the alleys of the front row, where neither a roof nor the cards hide them.
class IslandSeenFromBehind : public Component {
public:
    float depthOfAlleys = -0.2f;
    /// From alley to alley; the first lies half of it from the middle.
    float spacingOfAlleys = 1.6f;

    void Fields(FieldVisitor& v) override;

    void Awake() override {
        constexpr float outerAlley = 1.5f; // any further one lies at the edge of the screen
        for (const auto& house : GetNode().GetAllInChildren<BuildingRenderSettings>(Among::All)) {
            house->normalBuildingModel->Parent()->RotateLocal(Math::up, 180);
            const Vec3 place = GetNode().InverseTransformPoint(house->GetNode().Position());
            const float alley = std::clamp(std::floor(place.x / spacingOfAlleys + 0.01f) + 0.5f, -outerAlley, outerAlley);
            house->GetNode().GetInChildren<SpawnAreaCircleSettings>()->GetNode().SetPosition(
                GetNode().TransformPoint({alley * spacingOfAlleys, place.y, depthOfAlleys}));
        }
    }
};

COMPONENT(IslandSeenFromBehind, depthOfAlleys, spacingOfAlleys)

} // namespace Tessaron
