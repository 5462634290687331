#pragma once

#include "engine/scene/Node.h"
#include "engine/tweens/Curve.h"

namespace Orvik::Hexmap {

/// The arrow that grows out of a pressed cell and stretches to the pointer.
class HexCursor : public Component {
public:
    Ref<Node> direction_bone; ///< The arrow's head, which moves along its own negative x.
    Ref<Node> shaft;          ///< Is scaled along x to reach the head.
    Curve scaleCurve{{0, 0}, {1, 1}};
    float scaleDuration = 0.5f;
    Curve bounceCurve{{0, 0}, {1, 1}};
    float bounceDuration = 0.3f;
    float maxOffsetX = 3;     ///< The longest stretch.
    float scaleOffset = 0.1f; ///< The stretch for each unit that the pointer is away.
    /// The share of the way to the camera at which it floats, so that no roof hides it. It is seen in the
    /// same place.
    float lift = 0;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    /// An arrow does not outlast the hiding of the map.
    void OnDisable() override { GetNode().Destroy(); }

    void DragStart(const Node& fromCell);
    void Drag(Vec3 point);
    /// Springs back, shrinks and is destroyed.
    void DragFinish();

private:
    Routine GrowIn();
    Routine Finish();
    void PutHead(float x);

    Vec3 initialScale{1}, dragStartPosition{0};
    float initialPosX = 0;
};

} // namespace Orvik::Hexmap
