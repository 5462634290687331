#pragma once

#include "battle/Side.h"
#include "battle/troops/components/CrewComponent.h"
#include "engine/sound/Sound.h"
#include "naval/ships/PartData.h"

namespace Tessaron {

/// The crew that a boarding ship sends over to the ship that it holds.
class BoardingCrewComponent final : public CrewComponent {
public:
    const float damagerPerSecond;
    bool isBoarding = false;

    explicit BoardingCrewComponent(const BoardingCrewData& data)
        : CrewComponent(data.baseData), damagerPerSecond(data.damagerPerSecond) {}

    /// One frame's step, with the entity that its harpoons hold, if any. One without a side is not boarded.
    void Update(const Ref<Entity>& canBoarding);

private:
    Ref<ComponentEntity> fight;
};

/// The fight on the deck of a ship that is being boarded. When its crew is overcome, the ship goes over to
/// the boarders with a full one. A second boarder ends the fight, and the next frame takes it up again.
class CrewMakeBoardingComponent final : public ComponentEntityOf<CrewMakeBoardingComponent> {
public:
    bool attackerWin = false;

    ~CrewMakeBoardingComponent() override { soundBoarding.Stop(); }

    void Update(BoardingCrewComponent& attacker, CrewComponent* deffencer, Side sideAttacker,
                Side& sideDefencer);

private:
    Sound soundBoarding;
};

} // namespace Tessaron
