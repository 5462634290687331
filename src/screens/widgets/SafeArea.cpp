/*
 * Fits single rectangles to the display's unsafe margins. Each component acts once, at its start
 * or after a delay, and does not follow later changes of the margins.
 */
#include "screens/widgets/SafeArea.h"

#include "engine/Display.h"
#include "foundation/log/Log.h"
#include "foundation/ui/forms/CanvasUtility.h"

COMPONENT(RootSafeAreaRect, nameCanvas)
COMPONENT(SetterSafeAreaRect, withoutWaiting)
REGISTER_COMPONENT(MoveObjectToSafeCanvas);

namespace {

constexpr double secondsUntilDisplaySettles = 2;

float LowerInset() {
    return The<Display>().unsafeMargins.w;
}

} // namespace

void RootSafeAreaRect::Start() {
    const auto& display = The<Display>();
    const Vec2 safe = Rect{Vec2(0), display.size}.Shrunk(display.unsafeMargins).Size();
    // At a scale factor of 1 the safe size is taken as it is, at 1.2 it is multiplied by 0.8.
    GetRect().SetSize(safe * (2 - CanvasUtility::Get(nameCanvas)->ScaleFactor()));
}

void SetterSafeAreaRect::Start() {
    if (withoutWaiting)
        GiveWay();
    else
        Timer::In(*this, secondsUntilDisplaySettles, [this] { GiveWay(); });
}

void SetterSafeAreaRect::GiveWay() {
    auto& rect = GetRect();
    const float inset = LowerInset();
    const Rect anchors = SharesOf(rect.At());
    // What is anchored to the top edge keeps its height and only moves. What stretches between two
    // heights gets a larger upper margin instead.
    if (anchors.max.y == 0) {
        rect.SetAnchoredPosition(rect.AnchoredPosition() + Vec2(0, inset));
    } else if (anchors.Size().y > 0) {
        rect.SetMargin(rect.Margin() + Vec4(0, inset, 0, 0));
    } else {
        // With the pivot in the middle, an inset of 60 moves the centre down by 30 and takes 60
        // off the height, so the lower edge stays.
        rect.SetAnchoredPosition(rect.AnchoredPosition() + Vec2(0, inset / 2));
        rect.SetHeight(rect.Size().y - inset);
    }
}

void MoveObjectToSafeCanvas::Start() {
    safeArea = GetNode().Find("SafeArea");
    Log::Info(fmt::format("Screen height {}, lower inset {}", The<Display>().size.y, LowerInset()));
}
