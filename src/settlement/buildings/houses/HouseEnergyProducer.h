#pragma once

#include "engine/scene/Component.h"

class House;

/// Lets the house on its node yield energy for the card lottery: at loading all that the player's absence was
/// worth, and from then on now and then a point that flies to the roll button.
class HouseEnergyProducer : public Component {
public:
    /// Where the icon starts; without it, one unit above the house.
    Ref<Node> spawnPivot;

    void Fields(FieldVisitor& v) override;
    void Awake() override;

    /// Lets one icon fly to the roll button. It brings no energy.
    void PlayFlyIcon() { Run(FlyIcon()); }

private:
    void CalculateEnergy(double& lastTime) const;
    Routine Produce();
    Routine FlyIcon();

    Ref<House> house;
};
