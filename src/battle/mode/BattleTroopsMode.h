#pragma once

#include "battle/ai/OrvikBattlePlayerAI.h"
#include "battle/mode/BattleModeOf.h"
#include "battle/mode/BattleSetup.h"
#include "battle/mode/BattleTroopsModeData.h"
#include "battle/mode/OrvikBattleTimer.h"
#include "battle/mode/colony/OrvikColony.h"
#include "battle/sides/OrvikBattlePlayer.h"

class BattleTroopsModeRenderSettings;

/// One battle between two colonies, from the set-up to the banner at its end. README.md tells how it goes.
class BattleTroopsMode
    : public BattleModeOf<OrvikBattleTimer, OrvikBattlePlayer, OrvikColony, OrvikBattlePlayerAI> {
public:
    const BattleTroopsModeData data;

    /// `model` is the root of a battlefield such as "screens/ModeScene". Where that lacks something, this
    /// throws `Absent` with its name, and has put nothing up.
    BattleTroopsMode(const Ref<Node>& model, BattleTroopsModeData data, BattleSetup setup);

    ModeBattle Mode() const override { return setup.mode; }
    float CollectFactor() const override { return data.player.collectPeople.precent01CollectPeople; }

    void SetupPlayers(ModePlay modePlay);
    /// Each place moves once along z, when no wall stands in its lane.
    void MovePlaceForSpawn(const std::vector<Ref<Node>>& zonesSpawnForTroop, const OwnedList<Wall>& walls,
                           float noWallZ);

    void StartBattle();
    /// Stops the enemy, or starts it afresh.
    void PauseAI(bool yes);
    void FadeBanner(float afterSeconds) override;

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

    int Losses(Side side) const override { return battleTimer->GetScore(side); }
    void CountResult(Side failSide) override;
    void ShowEnd(Side failSide) override;
    void StandDownUnits(Side side, Side failSide) override;

    const BattleSetup setup;
    Ref<BattleTroopsModeRenderSettings> settings;
    OwnNode resultBattleScreen;
    std::vector<Ref<Node>> movedPlaces;
};
