#pragma once

#include "engine/physics/Colliders.h"

namespace Tessaron {

/// On the root of a ship: draws her a little aside while her hull lies in another one, which happens when
/// ships turn on the spot. The rules read the hull, which stays.
class ElbowRoom : public Component {
public:
    Required<BoxCollider> hull;

    void Fields(FieldVisitor& v) override;
    void LateUpdate() override;

private:
    Vec3 HalfWayOut() const;

    Vec3 aside{0};
};

} // namespace Tessaron
