/*
 * Shows the outcome of a match through an animator trigger and, on closing, runs a callback after
 * a delay.
 */
#include "screens/forms/MatchOverRender.h"

#include "screens/forms/ClipReports.h"

COMPONENT(MatchOverRenderSettings, closeDurationSec)

MatchOverRender::MatchOverRender(const Ref<Node>& pattern) : ScreenOf(pattern, "Canvas") {
    LogOnlyReport(*settings, "matchover", "opened");
}

void MatchOverRender::Open(bool win, bool draw) {
    root->SetAsFirstSibling();
    // A draw is tested first, so `win` counts only without it: (true, true) triggers "Open".
    Trigger(draw ? "Open" : win ? "CapturedIslandSide2" : "CapturedIslandSide1");
}

void MatchOverRender::Close(std::function<void()> onFinish) {
    LogOnlyReport(*settings, "matchover", "closed");
    Screen::Close();
    if (onFinish && !close.IsInvoking())
        close = Timer::In(*settings, settings->closeDurationSec, std::move(onFinish));
}
