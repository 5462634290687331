/*
 * Declares the online side of the server interface, which turns the game's operations into web
 * requests. Operations that return a `Request` leave it to the caller to run it, more than once if
 * wanted; those that take a `Reply` start at once and return the task. The object itself holds
 * just the server's address and the keep-alive task, which is restarted whenever the address
 * changes.
 */
#pragma once

#include "foundation/basics/NotImplemented.h"
#include "player/server/IServerAPI.h"

// The declaration is enough for the private functions that return it; code that calls them has to
// include `ServerCall.h`.
class ServerCall;

/// The client of an online game server: each operation is one HTTP request. Only the naval quests stay on
/// this device. `GET`, `FinishFight` with statistics and `LoadScore` without a score throw `NotImplemented`.
class ServerAPI : public Tracked, public IServerAPI {
public:
    /// Scheme, host and port, without a slash at the end.
    explicit ServerAPI(std::string urlServer) : url(std::move(urlServer)) {}

    const std::string& Url() const override { return url; }
    // Also restarts the keep-alive, so the first echo goes to the new address at once.
    void SetURL(Text url) override;
    // The constructor does not start the keep-alive: this or `SetURL` has to be called. Calling it
    // again replaces the running loop.
    void RunIntervalCallServer() override;
    Ref<RoutineTask> Echo(Reply<std::string> callback, Reply<std::string> onError) override;
    Request<std::string> Echo() override;
    Request<std::string> Redirect() override;
    // Goes to the spreadsheet service and not to `url`, as `DeleteAccount` does.
    Request<SheetRows> LoadGameConfig(Text sheet) override;

    Request<Profile> LoadPlayerProfile2(Text userID) override;
    // With `repeat` false a failure is final after one try.
    Request<Profile> LoadPlayerProfile2(Text userID, Text name, Text urlAvatar, int startMoney,
                                        bool repeat) override;
    Request<bool> ChangeNickname(Text userID, Text newNickname) override;
    Request<std::string> DeleteAccount(Text idUser, Text idSocial) override;
    // An empty `socialID` sends the call without any fields. It is tried once.
    Request<std::string> SocialLink(Text socialID, Text token, Text namePlatform, Text userID) override;
    Request<bool> AddFriend(Text userID, Text friendID) override;
    Request<std::vector<FriendData>> LoadFriends(Text userID) override;

    Request<FlagStats> FindEnemey(Text userID, Text nameLeaderboard) override;
    Ref<RoutineTask> StartFight(Text player1, Text player2, int rewardAmount, Reply<Fight> callback) override;
    // Sends neither `draw` nor `mode`, and is tried again after a failure. The next overload sends
    // both and leaves the repeat to the caller.
    Request<std::string> FinishFight(int idFight, Text idWinner, bool capitulation) override;
    Request<std::string> FinishFight(int idFight, Text idWinner, bool capitulation, bool draw,
                                     ModeBattle mode, bool repeat) override;
    Request<std::string> FinishFight(int idFight, Text idWinner, bool capitulation, bool draw,
                                     ModeBattle mode, const Statistics* statsPlayer1,
                                     const Statistics* statsPlayer2, bool repeat) override;
    // The statistics travel as the JSON body, the player's id in the address.
    Request<std::string> StatsFight(Text idPlayer, const Statistics* stats) override;

    Request<std::vector<GroupUnitInfo::Unit>> LoadShipsInfo() override;
    Ref<RoutineTask> AddShip(Text userID, Reply<std::string> callback) override;
    // Calls another server method than the overload below without a ship: `ChangeAttackShip2`
    // instead of `ChangeAttackShip`.
    Request<std::vector<std::string>> ChangeAttackShip(Text userID, Text shipID) override;
    // `tagTroop` is sent under the name `tagShip`. Without a user's id all fields are left out, as
    // in `InstallPartShip`.
    Request<bool> UsePartShip2(Text userID, Text tagTroop, Text tagPart) override;
    Request<bool> InstallPartShip(Text userID, Text tagShip, Text tagPart, int diffPrice) override;

    Ref<RoutineTask> BuyUpgradeForBaza(Text userID, Text idUpgradeStructure, int place,
                                       Reply<std::string> callback) override;
    Ref<RoutineTask> BoostUpgrade(Text userID, int place, Reply<std::string> callback) override;
    Ref<RoutineTask> StatusUpgrades(Text userID, Reply<std::string> callback) override;

    Ref<RoutineTask> LoadPosition(Text nameLeaderboard, Text userID, Reply<int> callback) override;
    Request<int> LoadPosition(Text nameLeaderboard, Text userID, int score) override;
    Request<int> LoadPositionOrMax(Text nameLeaderboard, Text userID, int score) override;
    // The exception comes from the call itself, not through the reply.
    Ref<RoutineTask> LoadScore(Text nameLeaderboard, Text userID, Reply<FlagStats> callback) override;
    // `name` is not sent; the server gets the user, the leaderboard and the score.
    Ref<RoutineTask> LoadScore(Text nameLeaderboard, Text userID, Text name, int score,
                               Reply<FlagStats> callback) override;
    Ref<RoutineTask> LoadScores(Text nameLeaderboard, int startPos, int countUsers,
                                Reply<std::vector<FlagStats>> callback) override;
    Request<std::vector<FlagStats>> LoadScores(Text nameLeaderboard, int startPos, int countUsers) override;

    // The player's offset from UTC goes along in whole hours, cut towards zero: -3.5 becomes -3.
    Request<std::vector<Product>> LoadShopProducts(Text userID, Text itemsActive) override;
    Request<std::vector<Product>> LoadAllShopProducts() override;
    // Tried again after a failure with the same token, so the server may receive one purchase
    // twice.
    Request<bool> SavePurchasing(Text userID, Text idProduct, Text tokenRecept) override;
    // A null answer counts as success and gives an empty package.
    Request<Package> LoadDalyDealsBox(Text userID, Text idProduct) override;
    Request<std::shared_ptr<DalyDeals>> LoadDeals(Text userID) override;
    // Uses the service setting "adPackagePassword"; the overload below with just the user's id
    // uses "adRewardPassword".
    Request<Package> RewardForAds(Text userID, Text tagPackage, int rewardAmount) override;

    Request<std::optional<TurretModeQuestData>> QuestState(Text userID) override;
    Request<bool> RewardQuestChest(Text userID) override;
    // Gives a copy: a changed quest is kept only once it is passed to `UpShipQuest`.
    Request<ShipQuest> LoadShipQuest() override;
    Request<bool> UpShipQuest(const ShipQuest& shipQuest) override;
    Request<QuestAward> LoadQuestAward() override;

    /// This server prepares no answers.
    template <class T> static Routine GET(T /*result*/, Request<T>::Ok, Request<T>::Error) {
        // The body has no `co_await`, so this is a plain function and throws at the call, not when
        // a task first runs.
        throw NotImplemented("GET");
    }

    // What only this server offers.
    Request<Profile> LoadPlayerProfile(Text userID) { return LoadPlayerProfile2(userID); }
    Ref<RoutineTask> LoadPlayerProfile(Text userID, Reply<Profile> callback);
    // A null answer is an error here, since a profile has to be there, and goes to `onError`.
    Ref<RoutineTask> LoadPlayerProfile(Text userID, Text name, Text urlAvatar, Reply<Profile> callback,
                                       Reply<std::string> onError);
    Request<bool> RewardForAds(Text userID);
    Request<std::vector<std::string>> ChangeAttackShip(Text userID);
    Request<bool> SaveRaceResult(Text userID, Text winnerID);
    Request<bool> TakeQuestAward();

private:
    // `repeat` tells whether the call is tried again after a failure. The default is true, so an
    // operation that must go out at most once has to pass false.
    ServerCall Call(Text controller, Text method, bool repeat = true) const;
    /// A repeated call of the controller "Player" whose first field is the player's id.
    ServerCall CallFor(Text userID, Text method) const;
    ServerCall ProfileCall(Text userID, Text name, Text urlAvatar, bool repeat) const;
    ServerCall FinishCall(int idFight, Text idWinner, bool capitulation, bool repeat) const;
    ServerCall BoardCall(Text method, Text userID, Text nameLeaderboard) const;

    std::string url;
    // Owns the running loop: assigning another task ends the one before.
    Task intervalCallerServer;
};
