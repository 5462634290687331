/*
 * Wraps a `PartHandout` in a window and logs its stages, two from events of the animation and the
 * last when the window is destroyed.
 */
#include "screens/rewards/RewardBoxRender.h"

#include "foundation/log/Log.h"

RewardBoxRender::RewardBoxRender(const Ref<Node>& pattern) : ScreenOf(pattern, "Canvas") {
    Anim().onEvent.Add(*this, [](const std::string& text) {
        if (text == "opened")
            Log::ShowScreen("newpart_opened");
        else if (text == "get")
            Log::ShowScreen("newpart_show");
    });
    onDestroyed.Add(*this, [] { Log::ShowScreen("newpart_closed"); });
}

void RewardBoxRender::Open(int typeBox, std::vector<PartShipData> listData, std::function<void()> onFinish) {
    // Each opening makes a new handout, with its own count of stacks taken.
    handout = Make<PartHandout>(settings, typeBox, std::move(listData));
    handout->onFinish.Add(*this, std::move(onFinish));
    ScreenOf::Open();
}
