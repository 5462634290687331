#pragma once

#include "battle/mode/BattleSetup.h"
#include "battle/mode/BattleTroopsModeData.h"
#include "battle/mode/IBattleMode.h"
#include "battle/mode/OrvikBattleTimer.h"
#include "battle/mode/colony/OrvikColony.h"
#include "battle/sides/OrvikBattlePlayer.h"

class BattleHud;
class BattleTroopsModeRenderSettings;
class CameraBattleController;
class ColonyPlaceComponent;
class OrvikBattlePlayerAI;
class PauseBattleRender;
class RotateCannonTower;

/// One battle between two colonies, from the set-up to the banner at its end. README.md tells how it goes.
/// Its verdict, its data and the statistics of its sides can still be read after `Destroy`.
class BattleTroopsMode : public Tracked, public IBattleMode {
public:
    /// Raised however the battle has ended, and before the event of its verdict.
    Event<> onEnd;
    const BattleTroopsModeData data;

    Owned<OrvikBattleTimer> battleTimer;
    Owned<OrvikBattlePlayer> player1, player2;
    Owned<OrvikColony> bazaPlayer1, bazaPlayer2;
    /// Null for a side that a person plays.
    Owned<OrvikBattlePlayerAI> player1AI, player2AI;
    Owned<CameraBattleController> View;
    /// The troop battle has none by itself; one that is put here runs and ends with it.
    Owned<BattleBonusSpawner> bonusSpawner;

    /// `model` is the root of a battlefield such as "screens/ModeScene". Where that lacks something, this
    /// throws `Absent` with its name, and has put nothing up.
    BattleTroopsMode(const Ref<Node>& model, BattleTroopsModeData data, BattleSetup setup);
    ~BattleTroopsMode() override;

    ModeBattle Mode() const override { return setup.mode; }
    float TimeStartFight() const override { return timeStartFight; }
    int BuiltBy(Side side) const override { return PlayerOf(side).StatisticsFight.troopsCreate; }
    float CollectFactor() const override { return data.player.collectPeople.precent01CollectPeople; }
    bool IsEndFight() const { return isEndFight; }
    /// What the colony of that side has lost; after the end, what the banner shows.
    int Score(Side side) const;
    OrvikBattlePlayer& PlayerOf(Side side) const { return side == Side::First ? *player1 : *player2; }
    OrvikColony& ColonyOf(Side side) const { return side == Side::First ? *bazaPlayer1 : *bazaPlayer2; }

    void SetupPlayers(ModePlay modePlay);
    /// Each place moves once along z, when no wall stands in its lane.
    void MovePlaceForSpawn(const std::vector<Ref<Node>>& zonesSpawnForTroop,
                           const std::vector<Owned<Wall>>& walls, float noWallZ);

    void StartBattle();
    /// Stops the game's time, and with it everything on the field in the same frame.
    void Pause();
    void Resume();
    bool IsPaused() const { return pause; }
    /// Stops the enemy, or starts it afresh.
    void PauseAI(bool yes);
    /// Hands all houses of the side to its enemy.
    void Capitualtion(Side side);
    /// Ends the battle and raises the event of that verdict. Only the first end counts.
    void Decide(Verdict outcome);
    /// Ends it without raising the event of a verdict; `None` for a draw.
    void EndBattle(Side failSide);

    bool FadeBanner(float afterSeconds) override;
    void Destroy(bool full) override;
    /// Lets go of what `Destroy` leaves to be read.
    void Dispose();

private:
    Ref<ColonyPlaceComponent> PlaceOf(Side side) const;
    void RequireScene() const;
    Owned<OrvikBattlePlayer> MakePlayer(OrvikBattlePlayerData sideData);
    Owned<OrvikColony> MakeColony(Side side, OrvikColonyData colonyData, OrvikColonySpawnData spawnData);
    void BuildColonies();
    void LimitPeople(Side side);
    void PlaceTowers();
    const ChooseBonusEvent& BonusesOf(Side side) const;

    void Watch(Side side);
    void OnCastleHealth(Side side, float health, int& shown);
    void OnWallFallen(Side side, const Wall& wall);
    void ApplySpawnBonus(Side side);
    void StartAI(OrvikBattlePlayerAI& ai, OrvikBattlePlayer& player);
    Routine WavesUpdate(Ref<OrvikBattlePlayer> player);
    void ShowPauseMenu();

    void ShowResult(Side failSide);
    void StandDown(Side side, Side failSide);

    const BattleSetup setup;
    Ref<BattleTroopsModeRenderSettings> settings;
    Owned<BattleHud> hud;
    Owned<PauseBattleRender> pauseRender;
    OwnNode advisorModelInstance, resultBattleScreen;
    std::vector<Owned<RotateCannonTower>> towers;
    std::vector<Ref<Node>> movedPlaces;
    float timeStartFight = 0;
    int finalScore1 = 0, finalScore2 = 0;
    bool pause = false;
    bool isEndFight = false;
};
