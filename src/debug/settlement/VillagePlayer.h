#pragma once

#include "engine/scene/Node.h"

class BasePage;
class SlotWallRender;
class TipBase;

/// Plays the base page with the scripted finger, as a diligent player would. Whoever runs it shows the page,
/// and shows it anew between the stages of the tutorial.
class VillagePlayer : public Tracked {
public:
    explicit VillagePlayer(Ref<BasePage> page) : page(std::move(page)) {}

    /// Does what the tips ask, until the running stage is over and no tip is left.
    Routine FollowTips();
    /// Does what one tip asks, and gives it time to notice.
    Routine Heed(Ref<TipBase> tip);
    /// Does once all that can be done now: hires, builds, rolls, starts a booster at the camp, recruits. With
    /// nothing to do it takes a second.
    Routine DoErrands();
    /// Buys one thing with the gold that he has beyond `reserve`: a larger store for a full one, the rest of
    /// a wall's building time, or a level for the lowest house.
    Routine Invest(int reserve);

private:
    Ref<TipBase> ShownTip() const;
    Routine Follow(Ref<TipBase> tip);

    Routine Hire();
    Routine Build();
    Routine Roll();
    Routine StartBooster();
    Routine Recruit();
    /// Whether there is wood and experience for a wall, so that the free citizens are needed for it.
    bool WallWaitsForBuilders() const;

    /// Taps as `Tap` does, presses that button on the panel that opens, and closes the panel.
    Routine PressOnPanel(Ref<Node> thing, Vec3 spot, std::string button);
    Routine PressOnPanel(const SlotWallRender& slot, std::string button);
    /// Taps `thing` where `spot` is seen, after dragging it into reach if need be.
    Routine Tap(Ref<Node> thing, Vec3 spot);

    Ref<BasePage> page;
};
