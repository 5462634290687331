#pragma once

#include "battle/mode/BattleResult.h"
#include "battle/mode/ModePlay.h"
#include "battle/mode/difficulty/StoredDifficulty.h"
#include "battle/mode/difficulty/Waves.h"
#include "engine/scene/OwnNode.h"
#include "engine/time/RoutineTask.h"

class BattleBonusSpawner;
class BattleHud;
class BattleSide;
class BattleTimer;
class CameraBattleController;
class ColonyBase;
class PauseBattleRender;
class RotateCannonTower;
class StagedOpponent;
struct TowerData;

/// What a battle between two colonies is on land and at sea: its start, the pause, the one verdict, the
/// towers, and the supply of people. A kind of battle derives from `BattleModeOf`. All that a battle has put
/// up goes with it; the field stays.
class BattleModeBase : public Tracked {
public:
    /// Raised once, however the battle has ended, with everything that there is to know: the one to listen
    /// to.
    Event<const BattleResult&> onEnd;
    /// One of them follows, unless `EndBattle` was called. The game itself needs none of them.
    Event<> CompleteMission, FailMission, DrawMission;
    Verdict verdict = Verdict::NONE;
    Owned<CameraBattleController> View;
    /// No battle has one by itself; one that is put here runs and ends with it.
    Owned<BattleBonusSpawner> bonusSpawner;

    ~BattleModeBase() override;
    /// Lets go of what battles share, and of what is to be seen a little longer than its battle.
    static void EmptyPools();

    virtual ModeBattle Mode() const = 0;
    virtual BattleSide& PlayerOf(Side side) const = 0;
    virtual ColonyBase& ColonyOf(Side side) const = 0;
    /// Hands over both colonies, which are then to be seen for longer than the battle.
    virtual OwnedList<ColonyBase> LeaveColonies() = 0;
    /// What the colony of that side has lost; after the end, what it had lost at that moment.
    int Score(Side side) const;
    /// The seconds that the clock has counted.
    float Duration() const;
    /// Empty until it has ended.
    const BattleResult& Result() const { return result; }

    /// In game time.
    float TimeStartFight() const { return result.timeStartFight; }
    /// How many units the side has bought.
    int BuiltBy(Side side) const;
    bool IsEndFight() const { return isEndFight; }

    /// Stops the game's time, and with it everything on the field in the same frame.
    void Pause();
    void Resume();
    bool IsPaused() const { return pause; }

    /// Hands all houses of the side to its enemy.
    void Capitualtion(Side side);
    /// Ends the battle and raises the event of that verdict. Only the first end counts.
    void Decide(Verdict outcome);
    /// The player has gone, and loses.
    void Forfeit();
    /// Ends it without raising the event of a verdict; `None` for a draw.
    void EndBattle(Side failSide);
    /// Fades out the banner that tells how it has ended, if it has one.
    virtual void FadeBanner(float afterSeconds) = 0;

protected:
    BattleModeBase(StoredDifficulty::Rules storedRules, Waves::Rules waveRules)
        : storedRules(storedRules), waveRules(std::move(waveRules)) {}

    virtual BattleTimer& BattleClock() const = 0;
    /// Null for a side that a person plays.
    virtual StagedOpponent* AIOf(Side side) const = 0;
    /// The pace of gathering that the tuning gives both sides to start from.
    virtual float CollectFactor() const = 0;
    /// The score while the battle lasts.
    virtual int Losses(Side side) const = 0;
    // The battle has just ended, and everything still stands as it was.
    virtual void CountResult(Side failSide);
    virtual void ShowEnd(Side failSide) = 0;
    /// The units of that side die with its defeat, and otherwise stand still.
    virtual void StandDownUnits(Side side, Side failSide) = 0;

    // Setting up.
    static void Require(bool present, std::string_view what);
    /// Throws `Absent` with the name of what the scene lacks.
    static void RequireField(const Node& model, ModeBattle mode);
    /// A copy of the template on the place of that side's colony, facing the other.
    static Ref<Node> PutUpColony(const Ref<Node>& pattern, Side side);
    /// Nobody comes out of the houses while the counter is full.
    void LimitPeople(Side side);
    /// The battle ends when the colony passes to its enemy.
    void WatchHolder(Side side);
    void PlaceTowers(const Node& model, TowerData towerData, int playerExp);

    // Playing.
    /// Sets sides, opponents and colonies going. The clock is the caller's to start.
    void Begin(ModePlay modePlay, bool playerGathersByHand, const Ref<Node>& pauseMenu);
    void StartAI(StagedOpponent& ai);
    void OnTimeUp(Side leader);

    Owned<BattleHud> hud;
    OwnNode advisorModelInstance;

private:
    void ShowPauseMenu(const Ref<Node>& pattern);
    Routine WavesUpdate(Ref<StagedOpponent> ai);
    void StandDown(Side side, Side failSide);
    void StoreDifficulty(Side failSide) const;

    const StoredDifficulty::Rules storedRules;
    const Waves::Rules waveRules;
    Owned<PauseBattleRender> pauseRender;
    OwnedList<RotateCannonTower> towers;
    BattleResult result;
    bool isEndFight = false;
    bool pause = false;
    bool isForfeited = false;
};
