#pragma once

#include "player/cards/GachaUser.h"
#include "player/leaderboard/Rivals.h"
#include "player/server/IServerAPI.h"

/// The server on this device. It holds one player, whatever user id it is given. An operation does its work
/// and saves when it is called, and its request or task only delivers the answer. Until a profile has been
/// loaded, most of them throw `Absent`.
class FakeServerAPI : public Tracked, public IServerAPI {
public:
    using Unit = GroupUnitInfo::Unit;
    using Structures = std::vector<BazaInfo::Structure>;

    /// The player's present streak.
    struct HistroyFight {
        int wins = 0;
        int fails = 0;
        int lastComplexy = 0;
        std::vector<std::string> enemy; ///< The last four, oldest first.

        FIELDS(wins, fails, lastComplexy, enemy)
    };

    /// The profile is about to be saved. Whoever keeps another file of the player's things writes it now, so
    /// that what was paid in one and received in the other is saved together.
    Event<> onSave;

    explicit FakeServerAPI(std::string urlServer = {});
    ~FakeServerAPI() override;

    // Account.cpp
    Request<Profile> LoadPlayerProfile2(Text userID) override;
    /// Any id but the profile's and that of the first load gets a copy of the player under that rival's name.
    Request<Profile> LoadPlayerProfile2(Text userID, Text name, Text urlAvatar, int startMoney,
                                        bool repeat) override;
    /// The held profile, else the stored one, else a blank one. Also asks the cloud for a better one.
    Profile LoadUserInfo(Text userID);
    /// A look at the stored profile, or a blank one.
    static Profile LoadLocalUserInfo(Text userID);
    static Owned<GachaUser> CreateGachaUser();
    /// Saves at the end of this frame, when all that belongs to a booking has been booked.
    void Save();
    /// Does so at once where it is due, for whoever ends before that.
    void FlushSave();
    /// The held profile becomes that of a new player with the same id and name.
    Request<std::string> DeleteAccount(Text idUser, Text idSocial) override;
    Request<bool> ChangeNickname(Text userID, Text newNickname) override;
    void ChangeAvatar(Text avatar, int costChange);
    void ChangeHexMap(int newNumberMap);

    // Fights.cpp
    Ref<RoutineTask> StartFight(Text player1, Text player2, int rewardAmount, Reply<Fight> callback) override;
    /// Changes nothing.
    Request<std::string> FinishFight(int idFight, Text idWinner, bool capitulation) override;
    Request<std::string> FinishFight(int idFight, Text idWinner, bool capitulation, bool draw,
                                     ModeBattle mode, bool repeat) override;
    Request<std::string> FinishFight(int idFight, Text idWinner, bool capitulation, bool draw,
                                     ModeBattle mode, const Statistics* statsPlayer1,
                                     const Statistics* statsPlayer2, bool repeat) override;
    Request<std::string> StatsFight(Text idPlayer, const Statistics* stats) override;
    /// Gives a base the walls that match the player's experience.
    void ModifyStructureList(Structures& structures) const;
    /// Adds the counters of fights, builds and videos to the player's.
    static Statistics& UpdateStatistic(CommanderInfo& player, const Statistics& statistics);

    // Troops.cpp
    Request<std::vector<Unit>> LoadShipsInfo() override;
    /// Adding troops answers the first troop that was new, or "".
    Ref<RoutineTask> AddShip(Text userID, Reply<std::string> callback) override;
    Ref<RoutineTask> AddTroop(Text userID, Text troopID, Reply<std::string> callback);
    Request<std::vector<std::string>> ChangeAttackShip(Text userID, Text shipID) override;
    Request<bool> UsePartShip2(Text userID, Text tagTroop, Text tagPart) override;
    Request<bool> InstallPartShip(Text userID, Text tagShip, Text tagPart, int diffPrice) override;
    /// The rank that `InstallPartShip` would sell, or 0.
    static int UpRank(const Unit* unit, Text partTag);

    // Building.cpp
    /// Takes no price. Throws `std::out_of_range` for anything but a wall.
    Ref<RoutineTask> BuyUpgradeForBaza(Text userID, Text idUpgradeStructure, int place,
                                       Reply<std::string> callback) override;
    Ref<RoutineTask> BoostUpgrade(Text userID, int place, Reply<std::string> callback) override;
    Ref<RoutineTask> StatusUpgrades(Text userID, Reply<std::string> callback) override;

    // Ranking.cpp
    /// The rival just below the player, or nobody.
    Request<FlagStats> FindEnemey(Text userID, Text nameLeaderboard) override;
    Ref<RoutineTask> LoadPosition(Text nameLeaderboard, Text userID, Reply<int> callback) override;
    Request<int> LoadPosition(Text nameLeaderboard, Text userID, int score) override;
    Request<int> LoadPositionOrMax(Text nameLeaderboard, Text userID, int score) override;
    Ref<RoutineTask> LoadScore(Text nameLeaderboard, Text userID, Reply<FlagStats> callback) override;
    Ref<RoutineTask> LoadScore(Text nameLeaderboard, Text userID, Text name, int score,
                               Reply<FlagStats> callback) override;
    Ref<RoutineTask> LoadScores(Text nameLeaderboard, int startPos, int countUsers,
                                Reply<std::vector<FlagStats>> callback) override;
    Request<std::vector<FlagStats>> LoadScores(Text nameLeaderboard, int startPos, int countUsers) override;

    // Deals.cpp
    static const std::vector<Product>& Products();
    Request<std::vector<Product>> LoadShopProducts(Text userID, Text itemsActive) override;
    Request<std::vector<Product>> LoadAllShopProducts() override;
    Request<std::shared_ptr<DalyDeals>> LoadDeals(Text userID) override;
    /// Opens the free deals and the next special offer, closes what has run out, and saves.
    void AddOffer1Deal(CommanderInfo& player);

    // Purchases.cpp
    static const std::vector<PartShipData>& EquipsBoxSmall();
    static const std::vector<PartShipData>& EquipsBoxBig();
    Request<bool> SavePurchasing(Text userID, Text idProduct, Text tokenRecept) override;
    Request<Package> LoadDalyDealsBox(Text userID, Text idProduct) override;
    Request<Package> RewardForAds(Text userID, Text tagPackage, int rewardAmount) override;

    // QuestRewards.cpp
    Request<std::optional<TurretModeQuestData>> QuestState(Text userID) override;
    Request<bool> RewardQuestChest(Text userID) override;
    Request<ShipQuest> LoadShipQuest() override;
    Request<bool> UpShipQuest(const ShipQuest& shipQuest) override;
    Request<QuestAward> LoadQuestAward() override;

    // Connection.cpp
    const std::string& Url() const override { return url; }
    void SetURL(Text) override {}
    void RunIntervalCallServer() override {}
    Ref<RoutineTask> Echo(Reply<std::string> callback, Reply<std::string> onError) override;
    Request<std::string> Echo() override;
    Request<std::string> Redirect() override;
    Request<SheetRows> LoadGameConfig(Text sheet) override;
    Request<std::string> SocialLink(Text socialID, Text token, Text namePlatform, Text userID) override;
    Request<bool> AddFriend(Text userID, Text friendID) override;
    Request<std::vector<FriendData>> LoadFriends(Text userID) override;

    /// The single step in which every prepared answer is delivered. It never fails.
    template <class T> static Routine GET(T result, Request<T>::Ok response, Request<T>::Error /*onError*/) {
        if (response)
            response(result);
        co_return;
    }

protected:
    using Parts = std::vector<PartShipData>;

    struct BuildTerms {
        std::string id;
        int seconds = 0;
        int boostPrice = 0;
    };

    // What the game is played with. The server of another game brings its own.
    /// All that a new player has, but for id, name and gold.
    virtual const CommanderInfo& FirstProfile() const;
    /// Gives a stored profile what later versions have added.
    virtual void AddLaterContent(CommanderInfo& player) const;
    /// One fresh unit of every kind, in the order in which they are unlocked.
    virtual std::vector<Unit> Catalogue() const;
    /// A box of that `OrvikRewardBox::Type`, of the size that the player's wins have earned.
    virtual Parts EarnedBox(int type, int repeat) const;
    virtual Parts BoughtBox(int amount) const;
    /// What the shop chooses from.
    virtual std::vector<Product> Assortment() const { return Products(); }
    /// Throws `std::out_of_range` for what cannot be built.
    virtual BuildTerms TermsOf(Text idStructure) const;
    /// Arms both sides of a fight. The opponent comes as a copy of the player.
    virtual void Muster(CommanderInfo& player, CommanderInfo& opponent) const;
    virtual int ExperienceFor(const BazaInfo& base) const;

    template <class T> static Request<T> GET(T result) {
        return Request<T>(
            [result = std::move(result)](auto ok, auto error) { return GET(result, ok, error); });
    }
    static Request<std::string> GET(const char* text) { return GET(std::string(text)); }

    CommanderInfo& Me() const { return userInfo ? *userInfo : throw Absent("no profile has been loaded"); }
    /// The same, loaded on demand.
    CommanderInfo& Me(Text userID);
    /// Answers the first kind that was new, or "".
    std::string UnlockTroops(const std::function<bool(const Unit&)>& isDue);

    Fight fight;

private:
    CommanderInfo NewPlayer(Text id, Text name, int gold) const;

    void LoadFirstTime(Text userID, Text name, int startMoney);
    void BringUpToDate(CommanderInfo& player) const;
    Routine FollowClock();
    /// Moves the builds and deals that are running by that much, but none past what begins now, and leaves no
    /// purchase in the future.
    static void MoveStarts(CommanderInfo& player, TimeSpan span);
    void LoadCards();
    void OnCloudProfile(std::string_view json);
    void Become(CommanderInfo profile);

    void UpCountWin(Text enemyID);
    void DownCountWin(Text enemyID);

    void DrawParts(FightInfo& started) const;

    Rivals::Board& LoadOrCreate();
    FlagStats ScoreOf(Text userID);
    std::vector<FlagStats> Scores(int startPos, int countUsers);
    Routine FindEmenyTask(std::string userID, Request<FlagStats>::Ok response);

    bool Purchase(Text userID, Text idProduct);
    TurretModeQuestData NewQuest(const CommanderInfo& player) const;

    std::string url;
    Profile userInfo;
    Owned<GachaUser> cards; ///< There from the first load on.
    /// Need not be the profile's id: a device that has lost its settings makes up a new one, and keeps the
    /// save.
    std::string signedInAs;
    int firstGold = 0;
    Owned<Tracked> cloudQuestion; ///< An answer of the cloud counts only while this lasts.
    Task followsClock;
    bool isSaveDue = false;
    std::optional<HistroyFight> history;
    std::optional<Rivals::Board> leaderboard;
};
