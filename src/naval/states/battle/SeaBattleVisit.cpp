/*
 * Prepares one sea battle and starts it. SetUp lays out the level, then runs a scripted lesson
 * while the player has too few wins, or an ordinary fight after that. Both paths copy the store's
 * tuning, fill in the ships of each side, take the shared half of the setup from Setup, and store
 * the result in `mode`. StartBattle comes last, because SeaMode reads `mode` back and the tutorial
 * script needs it as well.
 */
#include "naval/states/battle/SeaBattleVisit.h"

#include "app/store/ITessaronStore.h"
#include "battle/mode/difficulty/StoredDifficulty.h"
#include "naval/combat/mode/SeaDifficulty.h"
#include "naval/combat/mode/TessaronMode.h"
#include "naval/combat/mode/TessaronModeRenderSettings.h"
#include "naval/combat/teaching/TutorialTessaron.h"
#include "naval/meta/BazaUpgradeData.h"
#include "naval/meta/fleet/PreBattleAttackShips.h"
#include "naval/ships/growth/CircleComplexyManager.h"
#include "naval/ships/growth/PartShipUtils.h"
#include "naval/states/battle/Fleets.h"
#include "naval/states/frame/TopMenuRender.h"
#include "platform/Console.h"
#include "player/ShipKind.h"
#include "player/fights/BattleCircle.h"

namespace Tessaron {
namespace {

constexpr int topStep = 8, stepAfterTop = 6, stepsOfAWin = 2;
constexpr int ownShipsForFleetScreen = 4, enemyShipsForFleetScreen = 3;
constexpr float secondsOfClosingFleetScreen = 0.4f;
constexpr double secondsToSeeTheSea = 1;

/// Gives the enemy's ships their ranks, by the player's best ships and by how he has fared lately.
void Balance(const GroupUnitInfo& playersFleet, Fleets::Units& enemyShips) {
    const int stored = BattleCircle::Step(0), defeats = BattleCircle::DefeatsInARow();
    Console::Info("NumStepCircleBattle  {}", stored);
    Console::Info("SequenceDefeat  {}", defeats);
    // The log shows the stored step, whereas the balancing gets one aged by the fights since the
    // last upgrade, so the two numbers can differ.
    const int step = BattleCircle::AgedStep(stored + BattleCircle::FightsSinceUpgrade());
    CircleComplexyManager::My().EqualShips(Fleets::BestShips(playersFleet), enemyShips, defeats, step);
}

} // namespace

SeaBattleVisit::SeaBattleVisit(const Ref<Game>& given, const Ref<TopMenuUI>& bar) : BattleVisit(given, bar) {
    if (bar)
        return;
    // `ownTopMenu` keeps the bar alive as long as the visit, while `topMenuRender` lets the rest
    // of the code use it just like a bar that was passed in.
    topMenuRender = ownTopMenu = Make<TopMenuRender>(game->Store->Screen("ResourceInfo"));
    ownTopMenu->StandAlone(Player());
    ownTopMenu->Hide();
}

Ref<TessaronMode> SeaBattleVisit::SeaMode() const {
    return mode.As<TessaronMode>();
}

// Works on its own copy of the list, so the caller has to assign the result back for the count to
// last.
std::vector<int> SeaBattleVisit::StatsUseShip(const std::string& kind, std::vector<int> ships) {
    CountUse(ShipKind::Of(kind).counter, ships);
    return ships;
}

Routine SeaBattleVisit::SetUp(Ref<Node> modeScene, ModeBattle typeMode) {
    TessaronMode::LayOutLevel(modeScene, game->Store->GridLevel());
    if (Wins() < lessons)
        StartTutorialMode(modeScene);
    else
        co_await CreateMode(modeScene, typeMode);
}

// Leaves `spawnDataPlayer2` for the caller to fill in, since a lesson and an ordinary fight take
// the enemy's island from different places.
SeaBattleSetup SeaBattleVisit::Setup() const {
    return {.spawnDataPlayer1 = Fleets::IslandOf(Player().Baza, Side::First),
            .stats = Player().Stats,
            .playerExp = Player().Experience,
            .tutorial = Wins() + 1};
}

void SeaBattleVisit::StartTutorialMode(const Ref<Node>& modeScene) {
    // Lessons count from one: a player without a win gets lesson 1, and one with a single win
    // lesson 2.
    const int lesson = Wins() + 1;
    StoredDifficulty::SetLevel(0);

    auto& enemy = *Fight->Player2;
    enemy.AttackShips = {"shun"};
    enemy.Fleet.units.Units = {{.id = "shun"}};
    PartShipUtils::CheckSlots(enemy.Fleet.units, Player().Experience);

    TessaronModeData tuning = game->Store->ModeData();
    tuning.modePlay = ModePlay::PvP;
    tuning.shipsPlayer1 = Fleets::ShipsOfLesson(Fight->Player1->Fleet.units, lesson);
    tuning.shipsPlayer2 = Fleets::ShipsOfLesson(enemy.Fleet.units, lesson);
    auto setup = Setup();
    setup.spawnDataPlayer2 = Fleets::IslandOfLesson(lesson);
    mode = Make<TessaronMode>(modeScene, std::move(tuning), std::move(setup));

    const auto settings = modeScene->Get<TessaronModeRenderSettings>();
    tutorialCanvas = Instantiate(settings->canvasForTutorial);
    // The copy takes the pattern's own name, without the suffix that instantiating adds.
    tutorialCanvas->name = settings->canvasForTutorial->name;
    // The script takes the mode, so it is made after `mode` is set, and it starts once the battle
    // is running.
    auto script = Make<TutorialTessaron>(settings->LessonOverlay(lesson), SeaMode(), lesson);
    SeaMode()->StartBattle();
    script->Start();
    tutorial = std::move(script);
}

Routine SeaBattleVisit::CreateMode(Ref<Node> modeScene, ModeBattle typeMode) {
    auto &me = *Fight->Player1, &enemy = *Fight->Player2;
    PartShipUtils::CheckSlots(enemy.Fleet.units, Player().Experience);
    Fleets::KeepToReachedBuildings(enemy.Baza, game->Store->BazaUpgradeData().upgrades, Player().Experience);
    // Ships are looked up by their ids below, so both sides are brought to one spelling first.
    Fleets::LowerCase(me);
    Fleets::LowerCase(enemy);
    // The loop below dereferences what Find returns for each attacking kind, so the fleet must
    // hold them all by then.
    Fleets::AddMissingShips(enemy);
    Fleets::CounterPick(me.AttackShips, enemy, The<Random>());

    // A copy, so the changes for this fight do not reach the store's data.
    TessaronModeData tuning = game->Store->ModeData();
    tuning.modePlay = ModePlay::PvE;
    tuning.timeFight.maxAmount = SeaDifficulty::SecondsOfFight(Wins(), tuning.timeFight.maxAmount);
    for (const auto& kind : enemy.AttackShips)
        tuning.shipsPlayer2.push_back(*enemy.Fleet.units.Find(kind));
    Balance(me.Fleet.units, tuning.shipsPlayer2);
    // The fleet screen shows the ranks that the enemy will really sail with.
    for (const auto& ship : tuning.shipsPlayer2)
        *enemy.Fleet.units.Find(ship.id) = ship;

    Owned<PreBattleAttackShips> fleetScreen;
    // Both fleets must be large enough: with 4 ships against 3 the screen opens, with 3 against 3
    // the battle begins without it.
    if (std::ssize(me.Fleet.units.Units) >= ownShipsForFleetScreen &&
        std::ssize(enemy.Fleet.units.Units) >= enemyShipsForFleetScreen) {
        fleetScreen = Make<PreBattleAttackShips>(game, Fight, secondsOfClosingFleetScreen);
        co_await TaskEnd(fleetScreen->Activate());
    }

    ReportAttackList();
    // Read after the fleet screen has ended, so that the attack list as it stands then decides
    // which ships sail and are counted as used. The enemy's ships were settled before it.
    tuning.shipsPlayer1 = Fleets::ShipsAmong(me.Fleet.units, me.AttackShips);
    for (const auto& ship : tuning.shipsPlayer1)
        Player().Stats.ShipFavorite = StatsUseShip(ship.id, Player().Stats.ShipFavorite);

    auto setup = Setup();
    setup.spawnDataPlayer2 = Fleets::IslandOf(enemy.Baza, Side::Second);
    setup.mode = typeMode;
    mode = Make<TessaronMode>(modeScene, std::move(tuning), std::move(setup));
    // The screen goes only now that the sea has been built, so it covers the building.
    fleetScreen.reset();
    co_await GameSeconds(secondsToSeeTheSea);
    SeaMode()->StartBattle();
}

// Step 7 becomes 9, and from 8 or 9 a win leads back to 6, so a long run of wins moves between 6
// and 8 and does not climb on.
int SeaBattleVisit::StepAfterWin(int step) const {
    return step < topStep ? step + stepsOfAWin : stepAfterTop;
}

} // namespace Tessaron
