/*
 * Answers a refused press with a bubble that closes after a while. `Tell` first closes the bubble
 * of the answer before, then shows its own, moves it inside the page and starts the timer.
 */
#include "screens/tips/RefusalTip.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/Control.h"

COMPONENT(RefusalTip, bubble)

namespace {
constexpr double secondsToReadWhy = 2.5;
constexpr float freeAtTheEdge = 12;

// Shared by all refusal tips, so that at most the latest bubble stays open.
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
    // Without this, the timer of an earlier press would close the renewed bubble too soon.
    hiding.Cancel();
    if (const auto before = std::exchange(The<LatestAnswer>().bubble, bubble))
        before->SetActive(false);
    bubble->SetActive(true);
    KeepInPage();
    hiding = Timer::In(*this, secondsToReadWhy, [this] { bubble->SetActive(false); });
}

void RefusalTip::KeepInPage() {
    // Back to its own place first, so that shifts do not add up from one answer to the next.
    MoveAside(-aside);
    const auto page = Canvas::Of(*bubble);
    if (!page)
        return;
    auto& rect = RectTransform::Of(*bubble);
    // Not its rectangle on the screen: it is still growing.
    const float left = page->ScreenToPage(bubble->Position()).x - rect.Pivot().x * rect.Size().x;
    const float right = left + rect.Size().x;
    // With 12 to keep free, a left edge at -30 moves the bubble by 42; on a page of 1080, a right
    // edge at 1100 moves it by -32. One that fits does not move.
    MoveAside(std::max(freeAtTheEdge - left, 0.f) +
              std::min(page->referenceResolution.x - freeAtTheEdge - right, 0.f));
}

void RefusalTip::MoveAside(float way) {
    aside += way;
    const auto move = [](Node& node, float by) {
        auto& rect = RectTransform::Of(node);
        rect.SetAnchoredPosition(rect.AnchoredPosition() + Vec2(by, 0));
    };
    move(*bubble, way);
    // The pointer is a child and would travel with the bubble, so it goes the same way back.
    if (const auto pointer = bubble->Find("Pointer"))
        move(*pointer, -way);
}
