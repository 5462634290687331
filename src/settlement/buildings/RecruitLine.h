#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

class CitizenController;

/// The line from a building to the citizen whom it has called. It is drawn by the `LineRenderer` on its node,
/// and destroys that node once he has come, or is no longer coming.
class RecruitLine : public Component {
public:
    /// How high above the goal the line begins, and above the citizen's feet it ends.
    float startHeight = 0.7f, endHeight = 0.3f;

    /// Puts up a copy of the pattern under the goal. Without a pattern there is no line.
    static void Draw(const Ref<Node>& pattern, const Ref<Node>& goal, const Ref<CitizenController>& citizen,
                     float endDistance);

    void Fields(FieldVisitor& v) override;
    void LateUpdate() override;

private:
    Ref<CitizenController> citizen;
    float endDistance = 0;
};
