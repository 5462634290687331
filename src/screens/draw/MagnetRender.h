#pragma once

#include "screens/draw/FlyFlagRender.h"
#include "screens/flyins/PositionTweenCurve.h"

/// Stands where the pieces of an award land, and moves their pictures there as the magnet draws them in.
class MagnetRender : public Component {
public:
    PositionTweenCurve::Data dataCurve;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void Update() override;

private:
    std::optional<PositionTweenCurve> curve;
    std::vector<Ref<IMagneticObjectRender>> flags;
};
