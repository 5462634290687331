/*
 * Puts a naval battle together on a prepared sea. The constructor checks the sea, then makes the
 * view, the screen elements, the players, the islands and the machine players; after that
 * StartBattle can run. Later pieces use earlier ones, so the order matters. LayOutLevel belongs
 * before the constructor, since the islands stand on the places it lays out.
 */
#include "naval/combat/mode/TessaronMode.h"

#include "battle/mode/hud/BattleHud.h"
#include "engine/scene/Templates.h"
#include "foundation/ui/forms/Form.h"
#include "naval/combat/CameraGodView.h"
#include "naval/combat/level/Generator.h"
#include "naval/combat/level/LevelLayout.h"
#include "naval/combat/mode/SeaDifficulty.h"
#include "naval/combat/mode/TessaronModeRenderSettings.h"
#include "naval/weapons/cannons/DamageComplexy.h"

namespace Tessaron {

COMPONENT(TessaronModeRenderSettings, bazaModelSide1, bazaModelSide2, playerModel, pauseModel, battleHUD,
          advisorModel, battleTimer, tutorialModelStage1, tutorialModelStage2, canvasForTutorial, bonus1,
          bonus2, bonus3)

TessaronMode::TessaronMode(const Ref<Node>& model, TessaronModeData tuning, SeaBattleSetup given)
    : BattleModeOf(SeaDifficulty::StoredAtSea(), SeaDifficulty::WavesAtSea()), data(std::move(tuning)),
      setup(std::move(given)), settings(model->Get<TessaronModeRenderSettings>()) {
    // Checked first, as the lines below take templates from it. The arguments have been moved away
    // by now, so the body reads `data` and `setup`.
    Require(static_cast<bool>(settings), "its TessaronModeRenderSettings");
    RequireField(*model, setup.mode);
    View = Make<CameraDrelmachController>(Make<CameraGodView>(data.settingsCamera));

    hud = Make<BattleHud>(settings->battleHUD);
    // Made before the players, since MakePlayer passes it on to them.
    battleTimer =
        Make<BattleTimer>(settings->battleTimer, data.timeFight, [this](Side leader) { OnTimeUp(leader); });
    player1 = MakePlayer(SeaDifficulty::ForPlayer(data, setup));
    player2 = MakePlayer(SeaDifficulty::ForEnemy(data, setup));
    bazaPlayer1 = MakeIsland(Side::First, settings->bazaModelSide1, setup.spawnDataPlayer1);
    bazaPlayer2 = MakeIsland(Side::Second, settings->bazaModelSide2, setup.spawnDataPlayer2);
    // Waits until both players and islands exist: Watch subscribes to the houses and cannons of
    // the colony.
    for (const Side side : {Side::First, Side::Second}) {
        LimitPeople(side);
        Watch(side);
        ColonyOf(side).SourcesPeople->Activate(side);
    }
    SetupPlayers(data.modePlay);

    hud->Sink();
    advisorModelInstance = Form::Create(settings->advisorModel, "CanvasUnscale");
    The<DamageComplexy>().curveDamage = data.curveDamage;
    if (setup.mode == ModeBattle::RotateTowerCannon)
        PlaceTowers(*model, data.towerData, setup.playerExp);
}

void TessaronMode::LayOutLevel(const Ref<Node>& model, const GridLevel& grid) {
    constexpr auto nameOfLevel = "Level";
    const auto level = model->GetInChildren<LevelSettings>();
    // Comes before the old level is removed, so a sea without settings keeps what it has.
    Require(static_cast<bool>(level), "its LevelSettings");
    if (const auto former = model->Find(nameOfLevel))
        former->Destroy();
    Util::LoadRigLevel(Generator::Generate(grid.Column, grid.Row, grid.complexy, grid.colony, true),
                       level->startWorldGrid, level->sizeCell, Node::Create(nameOfLevel, model));
}

Owned<BattlePlayer> TessaronMode::MakePlayer(BattlePlayerData sideData) {
    return Make<BattlePlayer>(Instantiate(settings->playerModel, settings->GetNode()), std::move(sideData),
                              battleTimer, setup.playerExp, setup.collectStats);
}

Owned<Baza> TessaronMode::MakeIsland(Side side, const Ref<Node>& pattern, BazaSpawnData spawnData) {
    // Changes a copy; the setup keeps its own values, and the side comes from the caller whatever
    // the setup said.
    spawnData.baseSide = side;
    spawnData.buildingMode = false;
    return Make<Baza>(PutUpColony(pattern, side), data.bazaData, spawnData);
}

void TessaronMode::SetupPlayers(ModePlay modePlay) {
    // EvE gives a machine to both sides, PvP to neither, and otherwise just the second side gets
    // one.
    if (modePlay == ModePlay::EvE)
        player1AI = Make<BattlePlayerAI>(data.ai, player1);
    if (modePlay != ModePlay::PvP)
        player2AI = Make<BattlePlayerAI>(data.ai, player2);
}

} // namespace Tessaron
