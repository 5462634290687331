#pragma once

#include "engine/tweens/Tween.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/controls/Toggle.h"
#include "foundation/ui/Screen.h"

class DownMenuUI;

/// Holds three pages side by side behind all other screens, and glides to the one whose tab is switched on.
/// The player cannot push it, and it takes no touch.
class ScrollerScreens : public ScreenOf<ScrollView> {
public:
    /// At every change of their tabs, also to off, and before the glide.
    Event<> onOpenUpShip, onOpenLeaderboad;
    /// When the base has glided into view.
    Event<> onOpenBaza;

    /// Pages are as wide as the canvas, so with a `widthScreen` below 1080 neighbours overlap.
    ScrollerScreens(const Ref<Node>& pattern, float widthScreen);

    /// -1 is the left page, 0 the middle one and 1 the right one.
    void SetPositionScreen(int position, const Ref<Node>& page);
    /// Binding ends by switching the middle tab on.
    void BindTabs(Toggle& left, Toggle& middle, Toggle& right);
    void BindDownMenu(const DownMenuUI& menu);
    /// From now on the analytics hear which pages a newcomer opens.
    void ReportOpenings(int wins);

private:
    void GlideTo(float share, std::string screenName, std::function<void()> onArrived = {});

    float widthScreen;
    Tween glide;
};
