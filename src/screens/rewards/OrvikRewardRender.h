#pragma once

#include "player/fights/Verdict.h"
#include "screens/rewards/RewardChest.h"
#include "screens/rewards/RewardSpinner.h"

/// Stands beside the `RewardRenderSettings`. The spinners are switched off in the template.
class OrvikRewardRenderSettings : public Component {
public:
    Ref<RewardSpinner> spinWin, spinFail, spinDraw;

    void Fields(FieldVisitor& v) override;
};

/// The chest of gold after a battle, which may offer to multiply the gold for a video.
class OrvikRewardRender : public RewardChest {
public:
    using RewardChest::RewardChest;

    /// Shows the spinner of that result, and calls `multiply` when the player stops it. A template that lacks
    /// one of the three spinners shows the plain `ads` button.
    void OpenGoldWithAds(int amount, Verdict resultBattle, std::function<void(float)> multiply);
};
