#pragma once

#include "engine/scene/Node.h"
#include "engine/tweens/Curve.h"

namespace Orvik::Hexmap {

/// Pops a node in, holds it for a while, and shrinks it away.
class TweenScale : public Component {
public:
    bool onEnable = true; ///< Plays whenever the node is switched on.
    Ref<Node> target;     ///< Without it, its own node.
    Vec3 showFrom{0}, showTo{1}, hideFrom{1}, hideTo{0};
    float duration = 1; ///< Of each of the two phases.
    float delay = 1;    ///< Between them.
    Curve curve{{0, 0}, {1, 1}};

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;

    /// A play that is running goes on beside the new one.
    void PlayTween() { Run(Play()); }

private:
    Routine Play();
    Routine Phase(Vec3 from, Vec3 to);
};

} // namespace Orvik::Hexmap
