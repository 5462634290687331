#pragma once

#include "app/states/StateGameBase.h"

class BaseRewards;
class BaseServerLink;
class ScrollerScreens;
struct CommanderInfo;
struct DalyDeals;

namespace Tessaron {

class BazaUpgrade;
class BazaTutorial;
class DownmenuRender;
class TopMenuRender;

/// The player's island as a page of the lobby, which makes one at each load and calls `OnEnter` and `OnLeave`
/// itself. As a state of its own it has no lobby around it: it brings a top bar, and shows itself at once.
class StateBazaUpgrade : public StateGameBase {
public:
    /// `loaded` is called once, when the page stands ready.
    explicit StateBazaUpgrade(Game& game, Ref<TopMenuRender> topMenuResource = {},
                              Ref<DownmenuRender> downMenuRender = {}, Ref<ScrollerScreens> scroller = {},
                              std::function<void()> loaded = {});

    void OnEnter() override;
    void OnLeave() override;

    /// Null while it is being loaded, and after `OnLeave`.
    Ref<BazaUpgrade> Page() const;
    void Show() const;
    void Hide() const;

    /// Puts the running special offer on the page's offer button, or hides the button. The deals may be null.
    void SetupOffer1(const DalyDeals* dalyDeals, std::function<void()> onOffer);
    Routine GoToLeaderboard();

private:
    Routine LoadData();
    void PutUpPage();
    void ListenToPage();
    void BringIntoView(bool inView);
    void OnBoosted();
    void UpdateRewardStatus();
    void UpdateAchievements(std::initializer_list<const char*> names) const;
    void MarkTab(bool show) const;
    CommanderInfo& Me() const;

    Ref<TopMenuRender> topMenuResource;
    Ref<DownmenuRender> downMenuRender;
    Ref<ScrollerScreens> scroller;
    std::function<void()> loaded;

    Task loading;
    Owned<TopMenuRender> ownTopMenu;
    Owned<BazaUpgrade> bazaUpgrade;
    Owned<BaseServerLink> link;
    Owned<BaseRewards> rewards;
    Owned<BazaTutorial> tutorial;
    bool onceClick = false;
};

} // namespace Tessaron
