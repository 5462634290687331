#include "battle/VariantBattlefield.h"
#include "battle/mode/BattleTroopsMode.h"
#include "battle/mode/BattleTroopsModeRenderSettings.h"
#include "battle/mode/camera/CameraBattleController.h"
#include "battle/mode/colony/ColonyPlaceComponent.h"
#include "battle/mode/colony/TargetPartWithHealth.h"
#include "battle/mode/difficulty/SidePreparation.h"
#include "battle/mode/hud/BattleHud.h"
#include "battle/troops/WallArchers.h"
#include "battle/troops/ai/OrvikBattlePlayerAI.h"
#include "battle/troops/towers/RotateCannonTower.h"
#include "engine/core/Find.h"
#include "engine/core/Random.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Templates.h"
#include "foundation/info/GameInfo.h"
#include "foundation/ui/forms/Form.h"
#include "screens/battle/PauseBattleRender.h"

namespace {

constexpr float castleBonus = 1.5f;
constexpr float firstWallArrowBonus = 1.5f;

void Require(bool present, std::string_view what) {
    if (!present)
        throw Absent(fmt::format("The battlefield lacks {}.", what));
}

OrvikBattlePlayerAI::TroopLevels LevelsOf(const std::vector<GroupUnitInfo::Unit>& units) {
    OrvikBattlePlayerAI::TroopLevels levels;
    for (const auto& unit : units)
        levels.emplace_back(unit.id, unit.attackSide ? unit.attackSide->currentRank : 0);
    return levels;
}

/// Degrees a second. The round figures between two steps give nothing.
float TowerSpeedBonus(int experience) {
    if (experience > 10'000'000)
        return 3;
    if (experience > 1'000'000 && experience < 10'000'000)
        return 2;
    return experience > 100'000 && experience < 1'000'000 ? 1 : 0;
}

} // namespace

BattleTroopsMode::BattleTroopsMode(const Ref<Node>& model, BattleTroopsModeData tuning, BattleSetup given)
    : data(std::move(tuning)), setup(std::move(given)),
      settings(model->Get<BattleTroopsModeRenderSettings>()) {
    RequireScene();
    hud = Make<BattleHud>(settings->battleHUD);
    battleTimer = Make<OrvikBattleTimer>(settings->battleTimer, data.timeFight, [this](Side leader) {
        Decide(leader == Side::None ? Verdict::DRAW : leader == Side::First ? Verdict::WIN : Verdict::FAIL);
    });
    battleTimer->UpdatePlayer1HealthBasa(settings->colonySide1);
    battleTimer->UpdatePlayer2HealthBasa(settings->colonySide2);
    View = Make<CameraBattleController>(Make<CameraBattleMode>(settings->cameraSettings));

    player1 = MakePlayer(SidePreparation::ForPlayer(data, setup));
    player2 = MakePlayer(SidePreparation::ForEnemy(data, setup));
    if (auto& places = player2->View.PlacesSpawnZone2; setup.tutorial == 1)
        places = {places.at(1), places.at(2)};
    BuildColonies();
    for (const Side side : {Side::First, Side::Second}) {
        LimitPeople(side);
        Watch(side);
        ApplySpawnBonus(side);
        ColonyOf(side).SourcesPeople->Activate(side);
    }

    SetupPlayers(data.modePlay);
    if (player2AI)
        player2AI->AttackEnemySkip = setup.IsLesson();
    hud->Sink();
    advisorModelInstance = Form::Create(settings->advisorModel, "CanvasUnscale");
    if (setup.mode == ModeBattle::RotateTowerCannon)
        PlaceTowers();
}

BattleTroopsMode::~BattleTroopsMode() {
    if (pause)
        The<Clock>().timeScale = 1;
}

Ref<ColonyPlaceComponent> BattleTroopsMode::PlaceOf(Side side) const {
    for (const auto& place : The<Scene>().GetAll<ColonyPlaceComponent>())
        if (place->kind == ColonyPlaceComponent::baseColony && place->side == side)
            return place;
    return {};
}

void BattleTroopsMode::RequireScene() const {
    Require(static_cast<bool>(settings), "its BattleTroopsModeRenderSettings");
    Require(settings->colonySide1 && settings->colonySide2, "a castle");
    Require(PlaceOf(Side::First) && PlaceOf(Side::Second), "the place of a colony");
    Require(static_cast<bool>(The<Scene>().Find(CameraBattleController::areaName)),
            CameraBattleController::areaName);
    const ViewBattlefield zones;
    Require(zones.BeachSide1 && zones.BeachSide2 && zones.FieldSide1 && zones.FieldSide2, "a zone");
    if (setup.mode == ModeBattle::RotateTowerCannon) {
        const auto variants = settings->GetNode().Get<VariantBattlefield>();
        Require(variants && !variants->fields.empty(), "places for towers");
    }
}

const ChooseBonusEvent& BattleTroopsMode::BonusesOf(Side side) const {
    return side == Side::First ? setup.bonusesPlayer1 : setup.bonusesPlayer2;
}

Owned<OrvikBattlePlayer> BattleTroopsMode::MakePlayer(OrvikBattlePlayerData sideData) {
    return Make<OrvikBattlePlayer>(Instantiate(settings->playerModel, settings->GetNode()),
                                   std::move(sideData), battleTimer, setup.playerExp, setup.collectStats);
}

// The walls of both colonies are manned with archers like the enemy's.
void BattleTroopsMode::BuildColonies() {
    const TroopData archers =
        WallArchersData(*player2->Data().builderData.sourceData.GetData(TroopKind::TROOP3));
    TroopData stronger = archers;
    stronger.Missile().mass *= firstWallArrowBonus;
    const auto usual = std::make_shared<const TroopData>(archers);

    OrvikColonyData colonyData = data.colonyData;
    for (auto& wall : colonyData.wallsData)
        wall.troopData = wall.id == "wall1" ? std::make_shared<const TroopData>(stronger) : usual;
    bazaPlayer1 = MakeColony(Side::First, colonyData, setup.spawnDataPlayer1);
    bazaPlayer2 = MakeColony(Side::Second, colonyData, setup.spawnDataPlayer2);
}

Owned<OrvikColony> BattleTroopsMode::MakeColony(Side side, OrvikColonyData colonyData,
                                                OrvikColonySpawnData spawnData) {
    const auto& castle = settings->Castle(side);
    const float strength = BonusesOf(side).Has(BonusType::Castle50) ? castleBonus : 1;
    castle->side = side;
    castle->SetUp();
    castle->Health->Max.Force(colonyData.colonyDefaultHealth.maxAmount * strength);
    castle->Health->Amount.Force(colonyData.colonyDefaultHealth.startAmount * strength);

    const bool first = side == Side::First;
    const auto root =
        Instantiate(first ? settings->bazaModelSide1 : settings->bazaModelSide2,
                    PlaceOf(side)->GetNode().Position(), Math::AngleAxis(first ? 0 : 180, Math::up));
    spawnData.baseSide = side;
    return Make<OrvikColony>(root, std::move(colonyData), spawnData);
}

// Nobody comes out of the houses while the counter is full.
void BattleTroopsMode::LimitPeople(Side side) {
    Counter& people = PlayerOf(side).People->Counter;
    people.onIncrease.Add(*this, [this, side, &people](float more) {
        if (people.Max.Get() <= people.Amount.Get() + more)
            ColonyOf(side).SourcesPeople->StopSpawnGenerator();
    });
    people.onDecrease.Add(*this, [this, side, &people](float less) {
        if (!isEndFight && people.Max.Get() > people.Amount.Get() - less)
            ColonyOf(side).SourcesPeople->StartSpawnGenerator(side);
    });
}

void BattleTroopsMode::SetupPlayers(ModePlay modePlay) {
    if (modePlay == ModePlay::EvE)
        player1AI = Make<OrvikBattlePlayerAI>(data.ai, player1, LevelsOf(data.troopsPlayer1));
    if (modePlay != ModePlay::PvP)
        player2AI = Make<OrvikBattlePlayerAI>(data.ai, player2, LevelsOf(data.troopsPlayer2));
}

void BattleTroopsMode::PlaceTowers() {
    auto& random = The<Random>();
    random.Reseed(GameInfo::SeedInt());
    TowerData towerData = data.towerData;
    towerData.crewTowerData.degreeRotatatePerSecond += TowerSpeedBonus(setup.playerExp);
    for (const auto& model : random.Pick(settings->GetNode().Get<VariantBattlefield>()->fields).objects) {
        model->SetActive(true);
        towers.emplace_back(Make<RotateCannonTower>(GameInfo::GetUniqueID(), model, towerData))
            ->Activate(Side::None, static_cast<float>(random.Range(0, 360)));
    }
}
