#pragma once

#include "engine/scene/Node.h"
#include "engine/tweens/Curve.h"

/// The sway of a flight, away from its straight line.
class PositionTweenCurve {
public:
    struct Data {
        Curve curveX, curveY, curveZ; ///< Over the progress from 0 to 1.
        Vec2 scaleMinMax{0};

        FIELDS(curveX, curveY, curveZ, scaleMinMax)
    };

    explicit PositionTweenCurve(Data data) : data(std::move(data)) {}

    /// Draws how wide it sways.
    void Activate();
    Vec3 UseCurve(Vec3 position, float progress) const;
    /// Where a flight to that node of the interface stands. The sway grows and shrinks with the page.
    Vec3 OnTheWay(Vec3 start, const Node& goal, float progress) const;

private:
    Data data;
    float scaleFactor = 0;
};
