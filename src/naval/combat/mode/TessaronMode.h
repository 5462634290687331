#pragma once

#include "battle/BattleTimer.h"
#include "battle/mode/BattleModeBase.h"
#include "naval/combat/GridLevel.h"
#include "naval/combat/TessaronModeData.h"
#include "naval/combat/mode/SeaBattleSetup.h"
#include "naval/combat/player/BattlePlayer.h"
#include "naval/meta/base/Baza.h"

namespace Tessaron {

class BattlePlayerAI;
class TessaronModeRenderSettings;

/// One battle between two islands. The README of `naval/combat` tells how it goes. Its verdict, its data and
/// the statistics of its sides can still be read after `Destroy`.
class TessaronMode : public BattleModeBase {
public:
    const TessaronModeData data;
    Owned<BattleTimer> battleTimer;
    Owned<BattlePlayer> player1, player2;
    Owned<Baza> bazaPlayer1, bazaPlayer2;
    /// Null for a side that a person plays.
    Owned<BattlePlayerAI> player1AI, player2AI;

    /// `model` is the root of a sea such as "naval/ModeScene", on which a level has been laid out. Where that
    /// lacks something, this throws `Absent` with its name, and has put nothing up.
    TessaronMode(const Ref<Node>& model, TessaronModeData data, SeaBattleSetup setup);

    /// Generates a level and puts its places on that sea, for the islands to stand on. It takes the
    /// place of the level before.
    static void LayOutLevel(const Ref<Node>& model, const GridLevel& grid);

    ModeBattle Mode() const override { return setup.mode; }
    float CollectFactor() const override { return data.player.collectPeople.precent01CollectPeople; }
    int Score(Side side) const override;
    float Duration() const override { return battleTimer->TotalDurationTime(); }
    BattlePlayer& PlayerOf(Side side) const override { return side == Side::First ? *player1 : *player2; }
    Baza& ColonyOf(Side side) const override { return side == Side::First ? *bazaPlayer1 : *bazaPlayer2; }
    /// Hidden until somebody has a word of advice, and gone with the end.
    const Ref<Node>& AdvisorPanel() const { return advisorModelInstance; }

    void SetupPlayers(ModePlay modePlay);
    void StartBattle();
    void EndBattle(Side failSide) override;
    /// Takes scores, people and cards off the screen, to make room for what follows the end.
    void HideInterface();
    /// The sea has no banner, but is itself worth the wait: the loser's ships sink, and his houses fall.
    bool FadeBanner(float) override { return static_cast<bool>(hud); }
    void Destroy(bool full) override;
    /// Lets go of what `Destroy` leaves to be read.
    void Dispose();

private:
    Owned<BattlePlayer> MakePlayer(BattlePlayerData sideData);
    Owned<Baza> MakeIsland(Side side, const Ref<Node>& pattern, BazaSpawnData spawnData);
    void Watch(Side side);
    void OnHouseLost(Side side);
    void OnCannonLost(Side side);
    void ShowLoss(Side side, int points);
    void StandDown(Side side, Side failSide);

    const SeaBattleSetup setup;
    Ref<TessaronModeRenderSettings> settings;
    int finalScore1 = 0, finalScore2 = 0;
};

} // namespace Tessaron
