#pragma once

#include "battle/mode/IBattleMode.h"
#include "battle/mode/difficulty/StoredDifficulty.h"
#include "battle/mode/difficulty/Waves.h"
#include "engine/scene/OwnNode.h"
#include "engine/time/RoutineTask.h"

class BattleBonusSpawner;
class BattleHud;
class BattleSide;
class CameraBattleController;
class ColonyBase;
class ColonyPlaceComponent;
class PauseBattleRender;
class RotateCannonTower;
class StagedOpponent;
struct TowerData;

/// What a battle between two colonies is on land and at sea: the pause, the one verdict, the towers, the
/// supply of people, and the clearing of the field.
class BattleModeBase : public Tracked, public IBattleMode {
public:
    /// Raised however the battle has ended, and before the event of its verdict.
    Event<> onEnd;
    /// Raised when the field is about to be cleared, whether or not the battle has ended.
    Event<> onCleared;
    Owned<CameraBattleController> View;
    /// No battle has one by itself; one that is put here runs and ends with it.
    Owned<BattleBonusSpawner> bonusSpawner;

    ~BattleModeBase() override;

    virtual BattleSide& PlayerOf(Side side) const = 0;
    virtual ColonyBase& ColonyOf(Side side) const = 0;
    /// What the colony of that side has lost; after the end, what it had lost at that moment.
    virtual int Score(Side side) const = 0;
    /// The seconds that the clock has counted.
    virtual float Duration() const = 0;

    float TimeStartFight() const override { return timeStartFight; }
    int BuiltBy(Side side) const override;
    bool IsEndFight() const { return isEndFight; }

    /// Stops the game's time, and with it everything on the field in the same frame.
    void Pause();
    void Resume();
    bool IsPaused() const { return pause; }

    /// Hands all houses of the side to its enemy.
    void Capitualtion(Side side);
    /// Ends the battle and raises the event of that verdict. Only the first end counts.
    void Decide(Verdict outcome);
    /// Ends it without raising the event of a verdict; `None` for a draw.
    virtual void EndBattle(Side failSide) = 0;

protected:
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
    void StartAI(StagedOpponent& ai, Waves::Rules rules);
    void ShowPauseMenu(const Ref<Node>& pattern);
    void OnTimeUp(Side leader);

    // Ending.
    /// Silences the towers and the pickups, and stores what the next battle goes by.
    void Conclude(Side failSide, const StoredDifficulty::Rules& rules);
    /// Destroys sides and colonies and all else on the field; `field`, if there is one, goes too.
    void ClearField(const Ref<Node>& field);

    /// Gone after `Destroy`.
    Owned<BattleHud> hud;
    Owned<PauseBattleRender> pauseRender;
    OwnNode advisorModelInstance;
    float timeStartFight = 0;
    bool isEndFight = false;

private:
    Routine WavesUpdate(Ref<StagedOpponent> ai, Waves::Rules rules);

    std::vector<Owned<RotateCannonTower>> towers;
    bool pause = false;
};
