/*
 * Lays the pages on a strip and slides it to the page whose tab is switched on. The tabs'
 * listeners raise the events and start the glide; there is one glide at a time, and its end logs
 * the screen.
 */
#include "screens/tabs/ScrollerScreens.h"

#include "foundation/log/Log.h"
#include "screens/tabs/DownMenuUI.h"

ScrollerScreens::ScrollerScreens(const Ref<Node>& pattern, float widthScreen)
    : ScreenOf(pattern, "Canvas"), widthScreen(widthScreen) {
    SetSiblingIndex(0);
    // Adds one step at either side. On a canvas of 1080 with a step of 1040 the strip is 3160
    // wide, which leaves 2080 to scroll: shares 0, 0.5 and 1 are the three pages.
    settings->content->SetMargin({-widthScreen, 0, -widthScreen, 0});
}

void ScrollerScreens::SetPositionScreen(int position, const Ref<Node>& page) {
    // A page that fills its parent must not fill the whole strip, so each gets a frame of the canvas's size.
    Node& content = settings->content->GetNode();
    const auto name = "Page" + std::to_string(position);
    // A frame is made once for each position and found again by its name, such as "Page-1".
    const auto frame = content.Find(name) ? content.Find(name) : Node::Create(name, content);
    auto& rect = RectTransform::Of(*frame);
    rect.SetAnchor(Anchor::Fill);
    rect.SetMargin({widthScreen, 0, widthScreen, 0});
    rect.SetAnchoredPosition({widthScreen * float(position), 0});
    page->SetParent(frame, Keep::Local);
}

void ScrollerScreens::BindDownMenu(const DownMenuUI& menu) {
    BindTabs(*menu.OpenUnitUpgrader(), *menu.OpenMap(), *menu.OpenBaza());
}

void ScrollerScreens::BindTabs(Toggle& left, Toggle& middle, Toggle& right) {
    right.onValueChanged.Add(*this, [this](bool on) {
        if (on)
            GlideTo(1, "bazaup_opened", [this] { onOpenBaza.Raise(); });
    });
    left.onValueChanged.Add(*this, [this](bool on) {
        onOpenUpShip.Raise();
        if (on)
            GlideTo(0, "shipsup_opened");
    });
    middle.onValueChanged.Add(*this, [this](bool on) {
        onOpenLeaderboad.Raise();
        if (on)
            GlideTo(0.5f, "lb_opened");
    });
    // Comes after the listeners, which would otherwise miss it and leave the first glide out.
    middle.SetOn(true);
}

void ScrollerScreens::ReportOpenings(int wins) {
    constexpr int mostWinsWithPageEvents = 10;
    // The tenth win still reports, the eleventh no longer.
    if (wins > mostWinsWithPageEvents)
        return;
    onOpenBaza.Add(*this, [] { Log::AddEvent("UpgradeBaza", "Open"); });
    onOpenUpShip.Add(*this, [] { Log::AddEvent("UpgradeShip", "Open"); });
    onOpenLeaderboad.Add(*this, [] { Log::AddEvent("Leaderboad", "Open"); });
}

void ScrollerScreens::GlideTo(float share, std::string screenName, std::function<void()> onArrived) {
    if (!root)
        return;
    // A killed glide does not complete, so a page that was only passed is neither logged nor
    // announced. The new glide starts from wherever the strip is now.
    glide.Kill();
    glide = Tween::Value(*settings, settings->NormalizedPosition().x, share, 0.3f,
                         [view = settings](float at) { view->SetHorizontalPosition(at); });
    glide.Eased(Ease::CubicOut).OnComplete(*this, [screenName, onArrived] {
        Log::ShowScreen(screenName);
        if (onArrived)
            onArrived();
    });
}
