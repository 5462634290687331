#pragma once

#include "app/analytics/IStatistic.h"
#include "app/notifications/INotifyController.h"
#include "app/sharing/IShareContent.h"
#include "app/social/ISocialPlatformExt.h"
#include "engine/core/Owned.h"
#include "foundation/ads/IMyAdvertisement.h"
#include "foundation/fsm/StateBaseController.h"
#include "foundation/info/GameInfo.h"
#include "foundation/net/Request.h"

class AchievmentSimple;
class IServerAPI;
class ITessaronStore;
class LoadingForm;
class Node;
class RewardVideo;
class Shop;
class User;

/// The services of a run. The start component makes it and fills it; every state holds it.
class Game : public Tracked {
public:
    StateBaseController StateControllerGame;
    /// The first loading screen and the one with a tip. The loading state makes them, and the `User`.
    Owned<LoadingForm> LoadForm, LoadForm2;
    Owned<::User> User;
    Owned<IServerAPI> Server;
    Ref<ITessaronStore> Store;
    Owned<::Shop> Shop;
    Owned<::RewardVideo> RewardVideo;
    OwnedList<AchievmentSimple> Achievments;
    Owned<ISocialPlatformExt> SocialPlatform;
    Owned<IMyAdvertisement> Advertisement;
    Owned<IStatistic> Statistic;
    Owned<IShareContent> Share;
    Owned<IShareContent> ShareFB;
    Owned<IDynamicLinkReciever> DynamicLink;

    /// Switches to the state in which the player is between battles. A bench may put its own there.
    std::function<void()> enterLobby;
    /// For one who takes the place of another in this run: shows him the title picture and the terms, until
    /// he accepts them.
    std::function<Routine()> welcomeNewPlayer;

    /// Takes the messages that `StartGame` answers.
    Ref<Node> startObject;

    explicit Game(Ref<Node> startObject = {}) : startObject(std::move(startObject)) {}

    /// Chooses the addresses of one of the servers for `GameInfo`.
    void Configuration(ConnectDataForServer serverUrl);
    /// From now on the events of the `Log` go to `Statistic`, and exceptions are reported.
    void StatisticInit();

    bool IsAdsDisable() const;
    static bool IsAndroidHigher10();

    static bool& IsFocus();
    static Owned<INotifyController>& Notify();

    /// An error report for the caller to run. It goes out only where an address is set for it.
    static Request<std::string> SendLog(const std::string& type, const std::string& condition,
                                        const std::string& trace);

private:
    OrderedMap<ConnectDataForServer, ServiceInfo> servers;
    Owned<Tracked> statisticHooks, exceptionReports;
};
