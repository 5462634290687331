#pragma once

#include "player/profile/PartShipData.h"
#include "screens/rewards/RewardBoxRenderSettings.h"

/// Takes the stacks out of a box, one at each press. It only shows them: the player's record is not touched.
class PartHandout : public Tracked {
public:
    /// At the press after the last stack, once.
    Event<> onFinish;

    /// Box 0 is the wooden one, those above are of metal.
    PartHandout(Ref<RewardBoxRenderSettings> settings, int typeBox, std::vector<PartShipData> stacks);

private:
    void Press();
    void Reveal(const PartShipData& stack);

    Ref<RewardBoxRenderSettings> settings;
    int typeBox;
    std::vector<PartShipData> stacks;
    size_t stacksTaken = 0;
    int partsLeft = 0;
};
