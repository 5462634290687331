#include "screens/tips/RefusalTip.h"

#include "engine/ui/controls/Control.h"

COMPONENT(RefusalTip, bubble)

namespace {
constexpr double secondsToReadWhy = 2.5;

struct LatestAnswer {
    Ref<Node> bubble;
};
} // namespace

void RefusalTip::Awake() {
    GetNode().Get<Control>()->onRefused.Add(*this, [this] {
        if (Enabled())
            Tell();
    });
}

void RefusalTip::Tell() {
    hiding.Cancel();
    if (const auto before = std::exchange(The<LatestAnswer>().bubble, bubble))
        before->SetActive(false);
    bubble->SetActive(true);
    hiding = Timer::In(*this, secondsToReadWhy, [this] { bubble->SetActive(false); });
}
