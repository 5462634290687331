#pragma once

#include "foundation/ui/Screen.h"
#include "screens/rewards/PartHandout.h"

/// The window that hands out troop parts from a box. Its owner destroys it when it has finished.
class RewardBoxRender : public ScreenOf<RewardBoxRenderSettings> {
public:
    explicit RewardBoxRender(const Ref<Node>& pattern);

    /// Box 0 is the wooden one. It takes a press for each stack, and one more to finish.
    void Open(int typeBox, std::vector<PartShipData> listData, std::function<void()> onFinish);

private:
    Owned<PartHandout> handout;
};
