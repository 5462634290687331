#pragma once

#include "foundation/registry/Collection.h"
#include "lobby/base/Attack.h"
#include "player/deals/DalyDeals.h"
#include "player/profile/CommanderInfo.h"
#include "screens/turns/Turn.h"

class ChangeNicknameRender;
class NewItemWindows;
class ProgressUnlockItemRender;
class ScrollerScreens;
struct Standings;

namespace Tessaron {

class DownmenuRender;
class LobbyRace;
class LobbyRender;
class Review;
class ShipShortInfo;
class ShipsPage;
class StateBazaUpgrade;
class TopMenuRender;

/// One stay in the naval lobby, from its loading to the next battle, with everything that was put up for it.
class SeaVisit : public Tracked, public Collection::IUpdate, public IPages {
public:
    SeaVisit(Ref<Game> game, Ref<TopMenuRender> bar);

    /// Until the last step of the loading, which comes seconds after the loading screens have closed.
    bool IsLoading() const { return loading->Running(); }
    bool IsAtRest(Page page) const override;

    // Each is null until the loading has come to it.
    Ref<LobbyRender> FirstPage() const;
    Ref<StateBazaUpgrade> BasePage() const;
    Ref<ShipShortInfo> ShipList() const;
    Ref<DownmenuRender> Tabs() const;

    // Nothing in the lobby leads to the limited offer.
    /// Asks for the deals, and keeps the first special offer among them.
    void LoadOffer();
    void CreateScreenOffer(const DalyDeals::ProductDeals& deal);
    std::optional<DalyDeals::ProductDeals> limitedOffer;

private:
    Routine Load();
    void PutUpFirstPage(const Standings& standings);
    void PutUpTabs();
    void ShowTopBar();
    Routine PutUpIsland();
    Routine ShowUnlockItem();
    void BindTabs();
    void OnTabChanged();
    Routine StartRace();
    Routine AskForRating();

    void Update() override;
    /// Without an id it is the default opponent, whom the loading may still have to find.
    Routine AttackOn(FlagStats enemy, ModeBattle mode);
    void Rename();
    void OpenShop();
    bool WonLastFight() const;
    CommanderInfo& Me() const;

    Ref<Game> game;
    Ref<TopMenuRender> bar;
    const Owned<ScrollerScreens> pager;
    const Owned<Attack> attack;
    const Owned<NewItemWindows> newItems;
    FlagStats defultUserForAttack;

    Owned<LobbyRender> firstPage;
    Owned<LobbyRace> race;
    Owned<DownmenuRender> tabs;
    Owned<StateBazaUpgrade> island;
    Owned<ShipsPage> ships;
    Owned<ProgressUnlockItemRender> wayToNextItem;
    Owned<Review> review;
    Owned<ChangeNicknameRender> naming;
    Event<> onIslandLoaded;
    Task startingRace;
    /// The loading screens are about to close. What opens now is there before the player can tap anything.
    bool isInSight = false;
    const Task loading;
};

} // namespace Tessaron
