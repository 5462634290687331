#pragma once

#include "battle/mode/BattleModeBase.h"
#include "battle/mode/BattleSetup.h"
#include "battle/mode/BattleTroopsModeData.h"
#include "battle/mode/OrvikBattleTimer.h"
#include "battle/mode/colony/OrvikColony.h"
#include "battle/sides/OrvikBattlePlayer.h"

class BattleTroopsModeRenderSettings;
class OrvikBattlePlayerAI;

/// One battle between two colonies, from the set-up to the banner at its end. README.md tells how it goes.
/// Its verdict, its data and the statistics of its sides can still be read after `Destroy`.
class BattleTroopsMode : public BattleModeBase {
public:
    const BattleTroopsModeData data;

    Owned<OrvikBattleTimer> battleTimer;
    Owned<OrvikBattlePlayer> player1, player2;
    Owned<OrvikColony> bazaPlayer1, bazaPlayer2;
    /// Null for a side that a person plays.
    Owned<OrvikBattlePlayerAI> player1AI, player2AI;

    /// `model` is the root of a battlefield such as "screens/ModeScene". Where that lacks something, this
    /// throws `Absent` with its name, and has put nothing up.
    BattleTroopsMode(const Ref<Node>& model, BattleTroopsModeData data, BattleSetup setup);

    ModeBattle Mode() const override { return setup.mode; }
    float CollectFactor() const override { return data.player.collectPeople.precent01CollectPeople; }
    int Score(Side side) const override;
    float Duration() const override { return battleTimer->TotalDurationTime(); }
    OrvikBattlePlayer& PlayerOf(Side side) const override {
        return side == Side::First ? *player1 : *player2;
    }
    OrvikColony& ColonyOf(Side side) const override {
        return side == Side::First ? *bazaPlayer1 : *bazaPlayer2;
    }

    void SetupPlayers(ModePlay modePlay);
    /// Each place moves once along z, when no wall stands in its lane.
    void MovePlaceForSpawn(const std::vector<Ref<Node>>& zonesSpawnForTroop,
                           const std::vector<Owned<Wall>>& walls, float noWallZ);

    void StartBattle();
    /// Stops the enemy, or starts it afresh.
    void PauseAI(bool yes);
    void EndBattle(Side failSide) override;

    bool FadeBanner(float afterSeconds) override;
    void Destroy(bool full) override;
    /// Lets go of what `Destroy` leaves to be read.
    void Dispose();

private:
    void RequireScene() const;
    Owned<OrvikBattlePlayer> MakePlayer(OrvikBattlePlayerData sideData);
    Owned<OrvikColony> MakeColony(Side side, OrvikColonyData colonyData, OrvikColonySpawnData spawnData);
    void BuildColonies();
    const ChooseBonusEvent& BonusesOf(Side side) const;

    void Watch(Side side);
    void OnCastleHealth(Side side, float health, int& shown);
    void OnWallFallen(Side side, const Wall& wall);
    void ApplySpawnBonus(Side side);

    void ShowResult(Side failSide);
    void StandDown(Side side, Side failSide);

    const BattleSetup setup;
    Ref<BattleTroopsModeRenderSettings> settings;
    OwnNode resultBattleScreen;
    std::vector<Ref<Node>> movedPlaces;
    int finalScore1 = 0, finalScore2 = 0;
};
