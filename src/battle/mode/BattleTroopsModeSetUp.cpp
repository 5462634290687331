/*
 * Builds a troop battle from its scene, tuning and setup. The constructor runs in a fixed order,
 * because each step uses what the one before has made: the timer goes into the players, the
 * players' data shape the colonies, and the limits, bonuses and sources of people need both. The
 * machine players come after that, and towers are placed last, in the one mode that has them.
 */
#include "battle/mode/BattleTroopsMode.h"
#include "battle/mode/BattleTroopsModeRenderSettings.h"
#include "battle/mode/camera/CameraBattleController.h"
#include "battle/mode/colony/TargetPartWithHealth.h"
#include "battle/mode/difficulty/SidePreparation.h"
#include "battle/mode/hud/BattleHud.h"
#include "battle/troops/WallArchers.h"
#include "engine/scene/Templates.h"
#include "foundation/ui/forms/Form.h"

namespace {

// Multiplies the health of a castle whose side holds `Castle50`.
constexpr float castleBonus = 1.5f;
constexpr float firstWallArrowBonus = 1.5f;

// Pairs each unit's id with its current rank, or with 0 when it has no `attackSide`. Order and
// duplicates are kept.
OrvikBattlePlayerAI::TroopLevels LevelsOf(const std::vector<GroupUnitInfo::Unit>& units) {
    OrvikBattlePlayerAI::TroopLevels levels;
    for (const auto& unit : units)
        levels.emplace_back(unit.id, unit.attackSide ? unit.attackSide->currentRank : 0);
    return levels;
}

} // namespace

BattleTroopsMode::BattleTroopsMode(const Ref<Node>& model, BattleTroopsModeData tuning, BattleSetup given)
    : BattleModeOf({}, Waves::OnLand()), data(std::move(tuning)), setup(std::move(given)),
      settings(model->Get<BattleTroopsModeRenderSettings>()) {
    // Comes first, since everything below reads through `settings`.
    RequireScene();
    hud = Make<BattleHud>(settings->battleHUD);
    battleTimer = Make<OrvikBattleTimer>(settings->battleTimer, data.timeFight,
                                         [this](Side leader) { OnTimeUp(leader); });
    // The timer needs the castles as well as the colonies: a side without its castle scores 0.
    battleTimer->UpdatePlayer1HealthBasa(settings->colonySide1);
    battleTimer->UpdatePlayer2HealthBasa(settings->colonySide2);
    View = Make<CameraBattleController>(Make<CameraBattleMode>(settings->cameraSettings));

    player1 = MakePlayer(SidePreparation::ForPlayer(data, setup.difficulty));
    player2 = MakePlayer(SidePreparation::ForEnemy(data, setup.difficulty));
    // The first lesson keeps just the second and third spawn places of the enemy. `at` throws if
    // there are fewer than three, and the list copies both before the old contents are replaced.
    if (auto& places = player2->View.PlacesSpawnZone2; setup.difficulty.lesson == 1)
        places = {places.at(1), places.at(2)};
    BuildColonies();
    for (const Side side : {Side::First, Side::Second}) {
        LimitPeople(side);
        Watch(side);
        ApplySpawnBonus(side);
        ColonyOf(side).SourcesPeople->Activate(side);
    }

    SetupPlayers(data.modePlay);
    // Null when two persons play, hence the test; `SetupPlayers` must have run by now.
    if (player2AI)
        player2AI->AttackEnemySkip = setup.difficulty.IsLesson();
    hud->Sink();
    advisorModelInstance = Form::Create(settings->advisorModel, "CanvasUnscale");
    if (setup.mode == ModeBattle::RotateTowerCannon)
        PlaceTowers(*model, data.towerData, setup.playerExp);
}

void BattleTroopsMode::RequireScene() const {
    Require(static_cast<bool>(settings), "its BattleTroopsModeRenderSettings");
    Require(settings->colonySide1 && settings->colonySide2, "a castle");
    RequireField(settings->GetNode(), setup.mode);
}

const ChooseBonusEvent& BattleTroopsMode::BonusesOf(Side side) const {
    return side == Side::First ? setup.bonusesPlayer1 : setup.bonusesPlayer2;
}

// Hands over `battleTimer`, so the timer has to exist before either player does.
Owned<OrvikBattlePlayer> BattleTroopsMode::MakePlayer(OrvikBattlePlayerData sideData) {
    return Make<OrvikBattlePlayer>(Instantiate(settings->playerModel, settings->GetNode()),
                                   std::move(sideData), battleTimer, setup.playerExp, setup.collectStats);
}

// The walls of both colonies are manned with archers like the enemy's.
void BattleTroopsMode::BuildColonies() {
    // Both colonies take their archers from the second player's data, so `player2` must exist and
    // its `wallArchers` must be set.
    const TroopData archers = WallArchersData(*player2->Data().wallArchers);
    TroopData stronger = archers;
    // Works on a copy, so the usual archers keep their mass: 2 becomes 3 for "wall1" and stays 2
    // elsewhere.
    stronger.Missile().mass *= firstWallArrowBonus;
    const auto usual = std::make_shared<const TroopData>(archers);

    // A copy again, which leaves the tuning in `data` as it was loaded.
    OrvikColonyData colonyData = data.colonyData;
    for (auto& wall : colonyData.wallsData)
        wall.troopData = wall.id == "wall1" ? std::make_shared<const TroopData>(stronger) : usual;
    bazaPlayer1 = MakeColony(Side::First, colonyData, setup.spawnDataPlayer1);
    bazaPlayer2 = MakeColony(Side::Second, colonyData, setup.spawnDataPlayer2);
}

Owned<OrvikColony> BattleTroopsMode::MakeColony(Side side, OrvikColonyData colonyData,
                                                OrvikColonySpawnData spawnData) {
    const auto& castle = settings->Castle(side);
    // The side's own strength times its bonus: 1.2 with `Castle50` gives 1.8, so a default health
    // of 1000 becomes 1800.
    const float strength =
        PlayerOf(side).Data().castleStrength * (BonusesOf(side).Has(BonusType::Castle50) ? castleBonus : 1);
    castle->side = side;
    castle->SetUp();
    // Maximum and starting amount grow by the same factor. Scaling just one would show up as
    // damage in the timer's score, which is the gap between them.
    castle->Health->Max.Force(colonyData.colonyDefaultHealth.maxAmount * strength);
    castle->Health->Amount.Force(colonyData.colonyDefaultHealth.startAmount * strength);

    const auto root =
        PutUpColony(side == Side::First ? settings->bazaModelSide1 : settings->bazaModelSide2, side);
    spawnData.baseSide = side;
    return Make<OrvikColony>(root, std::move(colonyData), spawnData);
}

// The second side is run by the machine unless two persons play, the first only in `EvE`. Both
// players must have been made already.
void BattleTroopsMode::SetupPlayers(ModePlay modePlay) {
    if (modePlay == ModePlay::EvE)
        player1AI = Make<OrvikBattlePlayerAI>(data.ai, player1, LevelsOf(data.troopsPlayer1));
    if (modePlay != ModePlay::PvP)
        player2AI = Make<OrvikBattlePlayerAI>(data.ai, player2, LevelsOf(data.troopsPlayer2));
}
