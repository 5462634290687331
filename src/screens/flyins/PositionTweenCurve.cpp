/*
 * Computes points on a swaying flight. `Activate` draws the strength of the sway, and until then
 * it is 0 and flights are straight. `OnTheWay` adds the sway to the line between start and goal.
 */
#include "screens/flyins/PositionTweenCurve.h"

#include "engine/core/Random.h"
#include "engine/ui/Canvas.h"

void PositionTweenCurve::Activate() {
    scaleFactor = The<Random>().Range(data.scaleMinMax.x, data.scaleMinMax.y);
}

Vec3 PositionTweenCurve::UseCurve(Vec3 position, float progress) const {
    const Vec3 sway(data.curveX.Evaluate(progress), data.curveY.Evaluate(progress),
                    data.curveZ.Evaluate(progress));
    return position + sway * scaleFactor;
}

Vec3 PositionTweenCurve::OnTheWay(Vec3 start, const Node& goal, float progress) const {
    const auto canvas = Canvas::Of(goal);
    // Starting from zero leaves the sway alone: a curve value of 10, strength 2 and canvas scale
    // 1.5 give 30.
    const Vec3 sway = UseCurve(Math::zero, progress) * (canvas ? canvas->ScaleFactor() : 1);
    return glm::mix(start, goal.Position(), Math::Clamp01(progress)) + sway;
}
