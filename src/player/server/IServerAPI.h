/*
 * Lets the game talk to its server through pure virtual calls, so callers need not know which kind
 * of server answers. With a `Request` the caller attaches its handlers first and then calls `Run`,
 * as `StoreQuests` does. With a `Reply` the owner and the callback travel into the call, and the
 * task that comes back can be watched. Answers that may be missing are optionals, which keeps
 * "there is nothing" apart from an error.
 */
#pragma once

#include "player/fights/ModeBattle.h"
#include "player/profile/FightInfo.h"
#include "player/profile/FlagStats.h"
#include "player/profile/Friends.h"
#include "player/profile/ResourcePackage.h"
#include "player/quests/ShipQuest.h"
#include "player/quests/TurretModeQuestData.h"
#include "player/server/Reply.h"

/// What the game may ask of its server, be it on this device or online. An operation answers through a
/// `Request` that the caller runs, or through a `Reply` and a task that is running already.
class IServerAPI {
public:
    using Text = const std::string&;
    using Profile = std::shared_ptr<CommanderInfo>;
    using Fight = std::shared_ptr<FightInfo>;
    using Statistics = CommanderInfo::Statistics;
    using Package = std::optional<ResourcePackage>;
    using SheetRows = std::vector<std::vector<std::string>>;

    // Virtual, so that deleting a server through this interface runs the destructor of its real
    // class.
    virtual ~IServerAPI() = default;

    // The connection.
    virtual const std::string& Url() const = 0;
    virtual void SetURL(Text url) = 0;
    virtual void RunIntervalCallServer() = 0;
    // Errors have a `Reply` of their own here. An implementation can join both with
    // `callback.From(onError.FromErrorOf(Echo()))`, which attaches the error handler before the
    // request runs.
    virtual Ref<RoutineTask> Echo(Reply<std::string> callback, Reply<std::string> onError) = 0;
    virtual Request<std::string> Echo() = 0;
    virtual Request<std::string> Redirect() = 0;
    // `Text` is a reference, while a request may go on long after this call has returned. An
    // implementation that needs the text later has to copy it into the request.
    virtual Request<SheetRows> LoadGameConfig(Text sheet) = 0;

    // The account.
    virtual Request<Profile> LoadPlayerProfile2(Text userID) = 0;
    // Overloads, not default arguments: a class that overrides only one of the two stays abstract,
    // and hides the other from calls made through its own type.
    virtual Request<Profile> LoadPlayerProfile2(Text userID, Text name, Text urlAvatar, int startMoney,
                                                bool repeat) = 0;
    // A `false` is an answer like any other and arrives through `OnOk`, so callers have to look at
    // the value as well as handle errors.
    virtual Request<bool> ChangeNickname(Text userID, Text newNickname) = 0;
    virtual Request<std::string> DeleteAccount(Text idUser, Text idSocial) = 0;
    virtual Request<std::string> SocialLink(Text socialID, Text token, Text namePlatform, Text userID) = 0;
    virtual Request<bool> AddFriend(Text userID, Text friendID) = 0;
    virtual Request<std::vector<FriendData>> LoadFriends(Text userID) = 0;

    // Fights. A draw is reported with the player as its winner.
    virtual Request<FlagStats> FindEnemey(Text userID, Text nameLeaderboard) = 0;
    virtual Ref<RoutineTask> StartFight(Text player1, Text player2, int rewardAmount,
                                        Reply<Fight> callback) = 0;
    // This form has no flag for a draw, so a draw reported through it could not be told from a win
    // of the player.
    virtual Request<std::string> FinishFight(int idFight, Text idWinner, bool capitulation) = 0;
    virtual Request<std::string> FinishFight(int idFight, Text idWinner, bool capitulation, bool draw,
                                             ModeBattle mode, bool repeat) = 0;
    // The statistics are plain pointers and hand over no ownership. As with the texts, whatever is
    // needed once the request is under way has to be copied before this returns.
    virtual Request<std::string> FinishFight(int idFight, Text idWinner, bool capitulation, bool draw,
                                             ModeBattle mode, const Statistics* statsPlayer1,
                                             const Statistics* statsPlayer2, bool repeat) = 0;
    virtual Request<std::string> StatsFight(Text idPlayer, const Statistics* stats) = 0;

    // Troops and their parts.
    virtual Request<std::vector<GroupUnitInfo::Unit>> LoadShipsInfo() = 0;
    virtual Ref<RoutineTask> AddShip(Text userID, Reply<std::string> callback) = 0;
    virtual Request<std::vector<std::string>> ChangeAttackShip(Text userID, Text shipID) = 0;
    virtual Request<bool> UsePartShip2(Text userID, Text tagTroop, Text tagPart) = 0;
    virtual Request<bool> InstallPartShip(Text userID, Text tagShip, Text tagPart, int diffPrice) = 0;

    // Building walls.
    virtual Ref<RoutineTask> BuyUpgradeForBaza(Text userID, Text idUpgradeStructure, int place,
                                               Reply<std::string> callback) = 0;
    /// "Ok", "NoMoney" or "No Upgrade".
    virtual Ref<RoutineTask> BoostUpgrade(Text userID, int place, Reply<std::string> callback) = 0;
    /// "Ok" if that finished a build, else "No".
    virtual Ref<RoutineTask> StatusUpgrades(Text userID, Reply<std::string> callback) = 0;

    // The leaderboard. Positions count from 1, `startPos` from 0.
    virtual Ref<RoutineTask> LoadPosition(Text nameLeaderboard, Text userID, Reply<int> callback) = 0;
    virtual Request<int> LoadPosition(Text nameLeaderboard, Text userID, int score) = 0;
    virtual Request<int> LoadPositionOrMax(Text nameLeaderboard, Text userID, int score) = 0;
    virtual Ref<RoutineTask> LoadScore(Text nameLeaderboard, Text userID, Reply<FlagStats> callback) = 0;
    virtual Ref<RoutineTask> LoadScore(Text nameLeaderboard, Text userID, Text name, int score,
                                       Reply<FlagStats> callback) = 0;
    // For positions 11 to 20 pass `startPos` 10 and `countUsers` 10.
    virtual Ref<RoutineTask> LoadScores(Text nameLeaderboard, int startPos, int countUsers,
                                        Reply<std::vector<FlagStats>> callback) = 0;
    // The absent `Reply` is what tells this overload from the one above, as C++ doesn't overload
    // on the return type alone.
    virtual Request<std::vector<FlagStats>> LoadScores(Text nameLeaderboard, int startPos,
                                                       int countUsers) = 0;

    // The shop.
    virtual Request<std::vector<Product>> LoadShopProducts(Text userID, Text itemsActive) = 0;
    virtual Request<std::vector<Product>> LoadAllShopProducts() = 0;
    virtual Request<bool> SavePurchasing(Text userID, Text idProduct, Text tokenRecept) = 0;
    // A request can succeed and still bring an empty package, so check the optional before opening
    // it.
    virtual Request<Package> LoadDalyDealsBox(Text userID, Text idProduct) = 0;
    virtual Request<std::shared_ptr<DalyDeals>> LoadDeals(Text userID) = 0;
    virtual Request<Package> RewardForAds(Text userID, Text tagPackage, int rewardAmount) = 0;

    // Quests.
    virtual Request<std::optional<TurretModeQuestData>> QuestState(Text userID) = 0;
    virtual Request<bool> RewardQuestChest(Text userID) = 0;
    // No user id is needed, because these records belong to the device. Their requests answer
    // inside `Run`, so handlers have to be attached before it.
    virtual Request<ShipQuest> LoadShipQuest() = 0;
    // The whole record is replaced: a quest sent with only `ship3` set loses its other ships and
    // its counts. To change one field, load the quest, alter it and send it back.
    // `KeptOnDevice::Store` writes when the request is made, even before `Run`.
    virtual Request<bool> UpShipQuest(const ShipQuest& shipQuest) = 0;
    virtual Request<QuestAward> LoadQuestAward() = 0;
};
