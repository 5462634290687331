#pragma once

#include "battle/BattleTimer.h"
#include "battle/mode/BattleModeOf.h"
#include "naval/combat/GridLevel.h"
#include "naval/combat/TessaronModeData.h"
#include "naval/combat/bot/BattlePlayerAI.h"
#include "naval/combat/mode/SeaBattleSetup.h"
#include "naval/combat/player/BattlePlayer.h"
#include "naval/island/Baza.h"

namespace Tessaron {

class TessaronModeRenderSettings;

/// One battle between two islands. The README of `naval/combat` tells how it goes.
class TessaronMode : public BattleModeOf<BattleTimer, BattlePlayer, Baza, BattlePlayerAI> {
public:
    const TessaronModeData data;

    /// `model` is the root of a sea such as "naval/ModeScene", on which a level has been laid out. Where that
    /// lacks something, this throws `Absent` with its name, and has put nothing up.
    TessaronMode(const Ref<Node>& model, TessaronModeData data, SeaBattleSetup setup);

    /// Generates a level and puts its places on that sea, for the islands to stand on. It takes the
    /// place of the level before.
    static void LayOutLevel(const Ref<Node>& model, const GridLevel& grid);

    ModeBattle Mode() const override { return setup.mode; }
    float CollectFactor() const override { return data.player.collectPeople.precent01CollectPeople; }
    /// Hidden until somebody has a word of advice, and gone with the end.
    const Ref<Node>& AdvisorPanel() const { return advisorModelInstance; }

    void SetupPlayers(ModePlay modePlay);
    void StartBattle();
    /// Takes scores, people, cards and bars off the screen, to make room for what follows the end.
    void HideInterface();
    /// The sea has no banner, but is itself worth the wait: the loser's ships sink, and his houses fall.
    void FadeBanner(float) override {}

private:
    Owned<BattlePlayer> MakePlayer(BattlePlayerData sideData);
    Owned<Baza> MakeIsland(Side side, const Ref<Node>& pattern, BazaSpawnData spawnData);
    void Watch(Side side);
    void OnHouseLost(Side side);
    void OnCannonLost(Side side);
    void ShowLoss(Side side, int points);
    int Losses(Side side) const override { return ColonyOf(side).Losses(); }
    void ShowEnd(Side failSide) override;
    void StandDownUnits(Side side, Side failSide) override;

    const SeaBattleSetup setup;
    Ref<TessaronModeRenderSettings> settings;
};

} // namespace Tessaron
