#pragma once

#include "battle/Side.h"
#include "engine/scene/OwnNode.h"
#include "foundation/entity/ComponentEntity.h"

namespace Tessaron {

/// The hook of a harpoon, and the ship that it holds.
class HarpoonComponent final : public ComponentEntityOf<HarpoonComponent> {
public:
    /// It passes through the parts of `idSource`.
    explicit HarpoonComponent(int idSource) : idSource(idSource) {}

    const Ref<Entity>& ConnectEntity() const { return connectEntity; }
    /// The point at which it sticks.
    const Ref<Node>& FixedPoint() const { return fixedPoint; }

    /// Sticks in the first thing ahead of the gun that takes hits, and holds it if it is a ship.
    void Shoot(const Node& gun, float flyMaxDistance);
    /// Lets go of a ship that has sunk or is now of `ownerSide`, and of anything that is no ship.
    void Update(Side ownerSide, bool lostConnect);
    void Release();

private:
    int idSource;
    Ref<Entity> connectEntity;
    OwnNode fixedPoint;
};

} // namespace Tessaron
