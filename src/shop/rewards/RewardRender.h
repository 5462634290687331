#pragma once

#include "screens/rewards/RewardChest.h"

/// The chest of gold or flags that a video, an offer or the shop has brought.
class RewardRender : public RewardChest {
public:
    using RewardChest::RewardChest;

    /// Also offers a video. Its button has a picture of its own for the multipliers 2, 3 and 5.
    void OpenGoldWithAds(int amount, int rewardMulty);
    /// Leaves the buttons as they are.
    void OpenFlags(int amount);
};
