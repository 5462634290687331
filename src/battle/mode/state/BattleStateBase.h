#pragma once

#include "app/states/StateGameBase.h"
#include "app/user/User.h"
#include "battle/mode/IBattleMode.h"
#include "engine/scene/OwnNode.h"
#include "foundation/log/Log.h"
#include "player/profile/FightInfo.h"

class MatchOverRender;
class NewShipRender;
class NoMoneyScreen;
class RewardChest;
class TopMenuUI;
class VictoryBattleUI;

/// What it takes to run any kind of battle for the player: asking the server for the fight, booking its end,
/// the windows after it, and the way back. A game adds how its battle is built and in which order the windows
/// come. Whatever goes wrong on the way is logged, and the player still gets back to the lobby.
class BattleStateBase : public StateGameBase {
public:
    /// Whoever starts a battle sets it. Without one the rewards are shown, but fly nowhere.
    Ref<TopMenuUI> topMenuRender;
    /// The record that the server keeps of this fight; null until it has answered.
    std::shared_ptr<FightInfo> Fight;

    using StateGameBase::StateGameBase;

    void OnEnter() override;
    void OnLeave() override;

    /// From the start of the battle until it is decided.
    bool IsFighting() const { return fighting; }

    /// Presents a kind of unit, and calls back when the player has seen it.
    Routine OpenNewShip(std::string kindShip, std::function<void()> onClose);

protected:
    /// The player's first battles are lessons, until he has won this many.
    static constexpr int lessons = 2;

    /// Makes `mode` on the battlefield and starts it. What it throws is logged, and calls the battle off.
    virtual Routine SetUp(Ref<Node> modeScene, ModeBattle typeMode) = 0;
    /// The step of difficulty that a win leads to.
    virtual int StepAfterWin(int step) const = 0;
    /// The battle has been decided, and nothing is booked yet.
    virtual void OnDecided() {}
    /// Books the result and shows its windows. When it ends, in whatever way, the way back begins.
    virtual Routine OpenVictory(bool winUser) = 0;
    /// Lets go of all that belongs to one battle. Harmless twice.
    virtual void TearDown();
    virtual Owned<VictoryBattleUI> MakeTotals(const Ref<Node>& pattern) const;
    virtual bool AllowsInterstitial() const { return true; }
    virtual void EnterLobby() = 0;

    CommanderInfo& Player() const { return game->User->Profile(); }
    /// This battle counts only from when the server has booked it.
    int Wins() const { return Player().Stats.FightsWin; }
    /// The store's template of that name. One that is missing or broken is logged, and is null.
    Ref<Node> FindScreen(const std::string& name) const;

    // Loading: BattleStateBase.cpp.
    void BeginLoading(const std::string& enemyID, ModeBattle typeMode, std::function<void()> onIntialized);
    void ReportAttackList() const;
    /// Counts one use of a kind in the list of the player's favourites; `kinds` gives their order there.
    /// `place` is that of the kind among all; -1 counts nothing.
    static void CountUse(int place, std::vector<int>& uses);

    // The result: BattleStateResult.cpp.
    void PostResult(bool winUser) const;
    Routine ReportFight(bool winUser);
    void KeepLastFight(bool winUser) const;
    /// Takes a lesson's hints away, and tints the edges of the screen.
    Routine ShowMatchOver(bool winUser);
    // Each of the windows ends when the player has confirmed it.
    Routine ShowDraw();
    Routine ShowVictory();
    Routine ShowDefeat();

    // The rewards: BattleStateReward.cpp.
    /// Puts up the chest of gold, which the caller then opens.
    void PutUpChest(Owned<RewardChest> chest);
    /// Shows the video that the chest offers, and then `multiplied` in place of the battle's gold.
    void MultiplyGold(const std::string& idPackage, int amountGold, int multiplied);
    /// Waits for the player's press, and lets the coins pour into the top bar.
    Routine ConfirmGold();
    Routine ShowRewardBox(int typeBox, std::vector<PartShipData> parts);
    /// Offers gold for a video, if one can be shown and no interstitial is due.
    Routine Reward();
    bool CanShowIntertitial() const;
    bool CanOfferVideo() const;
    /// Where no video starts, `finishedShow(false)` is called at once.
    void ShowVideo(const std::string& idPackage, int amountGold,
                   const std::function<void(bool)>& finishedShow,
                   const User::OnUpdateResource& onUpdateResource, bool showReward);
    /// Shows the bar above the windows, without its gear until the way back, and answers it.
    Ref<TopMenuUI> RaiseTopBar() const;

    Owned<IBattleMode> mode;
    /// The script of a lesson, and its canvas.
    Owned<Tracked> tutorial;
    OwnNode tutorialCanvas;
    /// The player has watched a video for gold since his last defeat, and is spared the interstitial.
    bool doubleRewardAdsSee = false;

private:
    Routine LoadData(std::string enemyID, ModeBattle typeMode);
    Routine AskForFight(std::string enemyID);
    void PrepareInterstitial() const;
    void OnEnd(Verdict outcome);
    void ReportEnd(Verdict outcome) const;
    Log::Parameters BattleParameters(const std::string& firstKey, int firstValue) const;

    ResultBattle Result(bool winUser) const;
    Routine LoadPlace(std::shared_ptr<CommanderInfo> player);
    int PlacesClimbed() const;
    bool PutUpTotals(const std::string& screenName);
    /// The totals wait unseen while the banner stands; a tap ends that at once.
    Routine WatchBanner(float seconds);
    Routine ConfirmTotals();
    Routine ShowHelpVideo();

    // The way back: BattleStateReturn.cpp.
    void GoToLeaderboads();
    Routine Return();
    void ReportWins() const;
    void ReportScore() const;
    void ShowInterstitial() const;

    OwnNode battlefield;
    Owned<MatchOverRender> matchOver;
    Owned<VictoryBattleUI> renderVictoryScreen;
    Owned<RewardChest> renderRewardGold;
    Owned<NoMoneyScreen> helpBonus;
    Owned<NewShipRender> newShipRender;
    Task loading, taskVictory, leaderboadTask;
    int place = 0; ///< On the leaderboard, from 1; 0 where the server does not tell.
    bool fighting = false;
    /// With whether the player wants the video of the help bonus, and when all that follows it is over.
    Event<bool> onHelpAnswered;
    Event<> onHelpOver;
};
