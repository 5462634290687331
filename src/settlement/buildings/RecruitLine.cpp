/*
 * Stretches a line between a building and a called citizen. `Draw` copies the pattern under the
 * goal, and `LateUpdate` then follows the citizen until he is near, free again or gone.
 */
#include "settlement/buildings/RecruitLine.h"

#include "engine/render/drawables/LineRenderer.h"
#include "engine/scene/Templates.h"
#include "settlement/people/CitizenController.h"

COMPONENT(RecruitLine, startHeight, endHeight)

void RecruitLine::Draw(const Ref<Node>& pattern, const Ref<Node>& goal, const Ref<CitizenController>& citizen,
                       float endDistance) {
    if (!pattern)
        return;
    const auto line = Instantiate(pattern, goal)->Get<RecruitLine>();
    line->citizen = citizen;
    line->endDistance = endDistance;
    // Sets the points at once, or destroys the copy if he is already there.
    line->LateUpdate();
}

void RecruitLine::LateUpdate() {
    const Vec3 goal = GetNode().Position();
    if (!citizen || !citizen->IsLive() || citizen->isFree() ||
        glm::distance(goal, citizen->GetNode().Position()) < endDistance)
        return GetNode().Destroy();
    GetNode().Get<LineRenderer>()->points = {goal + Math::up * startHeight,
                                             citizen->GetNode().Position() + Math::up * endHeight};
}
