#pragma once

#include "foundation/entity/ComponentEntity.h"
#include "naval/weapons/WeaponData.h"

namespace Tessaron {

class HarpoonComponent;

/// The shot of a harpoon: once for each arming, a ray straight ahead of the gun.
class HarpoonFireComponent final : public ComponentEntityOf<HarpoonFireComponent> {
public:
    using Data = HarpoonFireData;

    explicit HarpoonFireComponent(const Data& data) : data(data) {}

    void Arm() { isMadeFire = false; }
    void Disarm() { isMadeFire = true; }
    /// If it is armed, the hook sticks in the first thing ahead that takes hits and is not its own ship.
    void Update(HarpoonComponent& harpoon, const Node& trHarpoon);

private:
    Data data;
    bool isMadeFire = true;
};

} // namespace Tessaron
