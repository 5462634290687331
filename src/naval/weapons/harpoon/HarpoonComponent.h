#pragma once

#include "battle/Side.h"
#include "engine/scene/OwnNode.h"
#include "foundation/entity/ComponentEntity.h"

class PartObject;

namespace Tessaron {

/// The hook of a harpoon, and the ship that it holds.
class HarpoonComponent final : public ComponentEntityOf<HarpoonComponent> {
public:
    /// Of its own ship.
    const int idSource;

    explicit HarpoonComponent(int idSource) : idSource(idSource) {}

    const Ref<Entity>& ConnectEntity() const { return connectEntity; }
    /// The point at which it sticks.
    const Ref<Node>& FixedPoint() const { return fixedPoint; }

    /// It holds the part's owner, if that is a ship.
    void StickIn(PartObject& part, Vec3 point);
    /// Lets go of a ship that has sunk or is now of `ownerSide`, and of anything that is no ship.
    void Update(Side ownerSide, bool lostConnect);
    void Release();

private:
    Ref<Entity> connectEntity;
    OwnNode fixedPoint;
};

} // namespace Tessaron
