#pragma once

#include "app/Game.h"
#include "app/user/User.h"
#include "battle/mode/BattleResult.h"
#include "engine/scene/OwnNode.h"
#include "engine/time/Next.h"
#include "engine/time/RoutineTask.h"
#include "foundation/log/Log.h"
#include "player/profile/FightInfo.h"

class BattleModeBase;
class ColonyBase;
class MatchOverRender;
class NewShipRender;
class NoMoneyScreen;
class RewardChest;
class TopMenuUI;
class VictoryBattleUI;

/// One battle of the player, with everything that is put up for it: asking the server for the fight, the
/// battle, booking its end, and the windows after it. A game adds how its battle is built and in which order
/// the windows come.
class BattleVisit : public Tracked {
public:
    /// The record that the server keeps of this fight; null until it has answered.
    std::shared_ptr<FightInfo> Fight;
    /// The player has watched a video for gold since his last defeat, and is spared the interstitial.
    bool doubleRewardAdsSee = false;

    /// Without a bar the rewards are shown, but fly nowhere.
    BattleVisit(Ref<Game> game, Ref<TopMenuUI> bar);

    /// The whole of it, from the server's answer to the last window. The callback runs when the battle has
    /// started, or has been called off. What goes wrong is logged, and ends it.
    Routine Play(std::string enemyID, ModeBattle typeMode, std::function<void()> onIntialized);

    /// From the start of the battle until it is decided.
    bool IsFighting() const;
    /// Whether it has come to a battle.
    bool HasFought() const { return end.has_value(); }
    /// Null before the battle is built, and once its field has gone.
    Ref<BattleModeBase> Battle() const;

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
    virtual void OnDecided(const BattleResult&) {}
    /// Books the result and shows its windows.
    virtual Routine OpenVictory(BattleResult result) = 0;
    virtual Owned<VictoryBattleUI> MakeTotals(const Ref<Node>& pattern) const;

    CommanderInfo& Player() const { return game->User->Profile(); }
    /// This battle counts only from when the server has booked it.
    int Wins() const { return Player().Stats.FightsWin; }
    /// The store's template of that name. One that is missing or broken is logged, and is null.
    Ref<Node> FindScreen(const std::string& name) const;

    // Loading: BattleVisit.cpp.
    void ReportAttackList() const;
    /// Counts one use of a kind in the list of the player's favourites. `place` is that of the kind among
    /// all; -1 counts nothing.
    static void CountUse(int place, std::vector<int>& uses);

    // The result: BattleVisitResult.cpp.
    void PostResult(const BattleResult& result) const;
    Routine ReportFight(BattleResult result);
    void KeepLastFight(const BattleResult& result) const;
    /// Takes a lesson's hints away, and tints the edges of the screen.
    Routine ShowMatchOver(Verdict verdict);
    void FadeBanner(float afterSeconds) const;
    // Each of the windows ends when the player has confirmed it.
    Routine ShowDraw();
    Routine ShowVictory();
    Routine ShowDefeat(BattleResult result);

    // The rewards: BattleVisitReward.cpp.
    /// Puts up the chest of gold, which the caller then opens.
    void PutUpChest(Owned<RewardChest> chest);
    /// Shows the video that the chest offers, and then `multiplied` in place of the battle's gold.
    void MultiplyGold(const std::string& idPackage, int multiplied);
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

    const Ref<Game> game;
    Ref<TopMenuUI> topMenuRender;
    /// It stands behind the windows until the way back; only a lost lesson's goes at once, and leaves the
    /// field with its colonies.
    Owned<BattleModeBase> mode;
    /// The script of a lesson, and its canvas.
    Owned<Tracked> tutorial;
    OwnNode tutorialCanvas;

private:
    Routine Load(std::string enemyID, ModeBattle typeMode);
    Routine AskForFight(std::string enemyID);
    void PrepareInterstitial() const;
    void TellOfEnd(const BattleResult& result);
    void ReportEnd(const BattleResult& result) const;
    static Log::Parameters BattleParameters(const BattleResult& result, const std::string& firstKey,
                                            int firstValue);

    ResultBattle RecordOf(const BattleResult& result) const;
    Routine LoadPlace();
    int PlacesClimbed() const;
    bool PutUpTotals(const std::string& screenName);
    /// The totals wait unseen while the banner stands; a tap ends that at once.
    Routine WatchBanner(float seconds);
    Routine ConfirmTotals();
    Routine ShowHelpVideo();

    OwnNode battlefield;
    OwnedList<ColonyBase> coloniesLeft;
    Owned<MatchOverRender> matchOver;
    Owned<VictoryBattleUI> renderVictoryScreen;
    Owned<RewardChest> renderRewardGold;
    Owned<NoMoneyScreen> helpBonus;
    Owned<NewShipRender> newShipRender;
    Task loading;
    std::optional<Next<const BattleResult&>> end;
    int place = 0; ///< On the leaderboard, from 1; 0 where the server does not tell.
    /// With whether the player wants the video of the help bonus, and when all that follows it is over.
    Event<bool> onHelpAnswered;
    Event<> onHelpOver;
};
