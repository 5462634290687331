#include "battle/sides/buildings/BuildingRenderSettings.h"
#include "foundation/spawn/SpawnAreaCircle.h"

namespace Tessaron {

/// On the player's island in a battle, where the camera stands behind it: the houses turn round to face the
/// camera, and people gather on the lawn, where no roof hides them from the finger.
class IslandSeenFromBehind : public Component {
public:
    float depthOfLawn = -1.85f;
    /// The lawn is narrower than the rows of houses.
    float widthOfLawn01 = 0.85f;

    void Fields(FieldVisitor& v) override;

    void Awake() override {
        for (const auto& house : GetNode().GetAllInChildren<BuildingRenderSettings>(Among::All)) {
            house->normalBuildingModel->Parent()->RotateLocal(Math::up, 180);
            const Vec3 place = GetNode().InverseTransformPoint(house->GetNode().Position());
            house->GetNode().GetInChildren<SpawnAreaCircleSettings>()->GetNode().SetPosition(
                GetNode().TransformPoint({place.x * widthOfLawn01, place.y, depthOfLawn}));
        }
    }
};

COMPONENT(IslandSeenFromBehind, depthOfLawn, widthOfLawn01)

} // namespace Tessaron
