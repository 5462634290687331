/*
 * Sets up one troop battle from the fields of the bench and follows it to its verdict. `Start`
 * runs `Open`, which waits a frame, installs the surroundings, lets `PrepareLesson` or
 * `PrepareFreeBattle` change a copy of the tuning and return a setup, and makes the mode from
 * both. The mode's end event fills `result`, and from then on the panel offers only a new start.
 * `PlaysItself` decides at several of these steps whether scripted play and a printed report take
 * the place of a person.
 */
#include "debug/battle/BattleTroopsModeTest.h"

#include "battle/mode/BattleTroopsModeRenderSettings.h"
#include "battle/mode/difficulty/StoredDifficulty.h"
#include "battle/mode/lessons/TutorialBattleTroops.h"
#include "battle/mode/state/Armies.h"
#include "battle/sides/RandomElements.h"
#include "debug/OrQuit.h"
#include "debug/TestConfig.h"
#include "debug/battle/BattleReport.h"
#include "debug/console/Watch.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Loop.h"
#include "engine/scene/Scene.h"
#include "engine/sound/Sounds.h"
#include "engine/time/Waits.h"
#include "platform/Console.h"
#include "platform/window/Window.h"
#include "player/GameData.h"
#include "player/cards/GachaUser.h"
#include "player/fights/BattleCircle.h"
#include "player/parts/FleetData.h"

COMPONENT(BattleTroopsModeTest, modeBattle, randomShips, watchDebug, complexy, winSeries, totalFightsWin,
          tutorialStage, rootModeScene, playerExp, autoRecturingBonus, listForRandomTroops, numberTestShips,
          listTestTroops, data, spawnColonyData, upgrades, upgradesPlayer2, drawnKinds, lessonAsInGame,
          playsItselfUnseen, surrenders)

namespace {

using Upgrades = std::vector<BattleTroopsModeTest::UpgradeData>;

std::vector<GroupUnitInfo::Unit> UnitsOf(const std::vector<std::string>& kinds, const Upgrades& upgrades) {
    std::vector<GroupUnitInfo::Unit> units;
    // A kind that is not listed among the upgrades fights with rank 0 in its slots.
    for (const auto& kind : kinds) {
        const auto* ranks = FindBy(upgrades, &Upgrades::value_type::kindShip, kind);
        units.push_back((ranks ? *ranks : Upgrades::value_type{kind}).ToUnit());
    }
    return units;
}

} // namespace

GroupUnitInfo::Unit BattleTroopsModeTest::UpgradeData::ToUnit() const {
    GroupUnitInfo::Unit unit{.id = kindShip};
    unit.attackSide = unit.defence = unit.rotate = unit.speed = unit.capture = unit.armor = {rankSlot, 0};
    return unit;
}

Owned<GachaUser> BattleTroopsModeTest::CreateGachaUser() {
    auto user = Make<GachaUser>();
    for (const char* card : {"gateKey", "worker", "tileBooster60"})
        user->AddCard(card, 5);
    for (const char* hero : {"heroGeneral", "heroBlacksmith", "heroHunter", "heroRobin", "heroJudge"})
        user->Heroes().AddOrUpgrade(hero);
    return user;
}

bool BattleTroopsModeTest::PlaysItself() const {
    return playsItselfUnseen && !The<Window>().IsVisible();
}

// Faults in the preparation are caught here, logged and answered by quitting, so `OrQuit` sees a
// normal end; whatever is thrown after the `try` goes to `OrQuit`.
Routine BattleTroopsModeTest::Open() {
    co_await NextFrame();
    InstallSurroundings();
    try {
        // A copy, because the preparation overwrites its mode of play and its armies.
        BattleTroopsModeData tuning = *data;
        BattleSetup setup = tutorialStage >= 1 ? PrepareLesson(tuning) : PrepareFreeBattle(tuning);
        // Comes after the preparation, which fills `troopsPlayer1` and may turn the mode of play
        // into EvE; a battle of machine against machine gets no difficulty here.
        if (tuning.modePlay != ModePlay::EvE)
            setup.difficulty =
                Difficulty::Read(totalFightsWin, std::min(tutorialStage, 2), tuning.troopsPlayer1);
        mode = Make<BattleTroopsMode>(rootModeScene, std::move(tuning), setup);
    } catch (const std::exception& fault) {
        Console::Error("There will be no battle. {}", fault.what());
        The<Loop>().Quit();
        co_return;
    }
    // Added before the battle starts, so that the report counts purchases from the first one on.
    if (PlaysItself())
        GetNode().Add<BattleReport>(*mode);
    tutorialStage >= 1 ? StartTutorialMode() : mode->StartBattle();
    mode->onEnd.Add(*this, [this](const BattleResult& end) {
        result = end;
        OnEnd();
    });
}

void BattleTroopsModeTest::StartTutorialMode() {
    // Any stage above 1 is the second lesson: 5 becomes 2.
    const int stage = std::min(tutorialStage, 2);
    // The lesson is made before the battle starts but begins its own course only after it.
    lesson = Make<TutorialBattleTroops>(
        rootModeScene->Get<BattleTroopsModeRenderSettings>()->LessonOverlay(stage), mode, stage);
    mode->StartBattle();
    lesson->Start();
    if (!PlaysItself())
        return;
    // Kept in a member because its routine plays on long after this method has returned. It does
    // only what the lesson asks, and if its script fails the run ends.
    pupil = Make<ScriptedCommander>(ScriptedCommander::Habits{.answers = 1, .playsOn = false});
    Run(OrQuit(pupil->Play(mode)));
}

void BattleTroopsModeTest::InstallSurroundings() const {
    // A player who is already registered stays, for instance when "Again" loads the scene once
    // more.
    if (!The<GameData>().Objects.Get<GachaUser>())
        The<GameData>().Objects.Registry(CreateGachaUser());
    InstallBattleTestConfig(complexy, 0.171f, 1);
    StoredDifficulty::SetLastCollectFactor(complexy);
    The<Helpers::Watcher::Watch>().enable = watchDebug;
}

// Called once for each side, so random or drawn kinds may differ between the two. Random ships
// take precedence: `side`, the test sets and `drawnKinds` then play no part.
std::vector<std::string> BattleTroopsModeTest::KindsOf(Side side) const {
    if (randomShips) {
        const auto kinds = FleetData::RandomShips(listForRandomTroops);
        for (const auto& kind : kinds)
            Console::Info("{}", kind);
        return kinds;
    }
    // A number outside the list throws, and `Open` reports that there will be no battle.
    const auto& set = listTestTroops.at(numberTestShips);
    const auto& kinds = side == Side::First ? set.kindShipsAviablePlayer1 : set.kindShipsAviablePlayer2;
    return drawnKinds > 0 ? GetRandomElements(kinds, drawnKinds) : kinds;
}

BattleSetup BattleTroopsModeTest::PrepareFreeBattle(BattleTroopsModeData& tuning) const {
    tuning.troopsPlayer1 = UnitsOf(KindsOf(Side::First), upgrades);
    // When the machine plays both sides, the second gets the upgrades of the first, so neither has
    // better ranks.
    tuning.troopsPlayer2 = UnitsOf(KindsOf(Side::Second), PlaysItself() ? upgrades : upgradesPlayer2);
    if (PlaysItself())
        tuning.modePlay = ModePlay::EvE;
    StoredDifficulty::SetLevel(winSeries);
    // Each surrender is entered in both records, on top of the level just set: with `surrenders`
    // at 2, each gets two entries.
    for (int battle = 0; battle < surrenders; ++battle) {
        StoredDifficulty::RecordBattle(Side::First, 2, complexy, {}, true);
        BattleCircle::Record(Verdict::CAPITULATION, {}, true);
    }

    // Null when no colony is marked as used; a battle has no buildings to start from then, so the
    // preparation stops with an exception.
    const auto* colony = FindBy(spawnColonyData, &TestComplexyBattle::use, true);
    if (!colony)
        throw Absent("No colony is in use.");
    BattleSetup setup{.spawnDataPlayer1 = colony->spawnData,
                      .spawnDataPlayer2 = colony->spawnData,
                      .playerExp = playerExp,
                      .mode = modeBattle};
    if (autoRecturingBonus)
        setup.bonusesPlayer1.value.insert(BonusType::AutoRecruit);
    return setup;
}

// The first lesson has TROOP1 alone, later stages TROOP2 as well, and both sides get the same
// list. The mode stays PvE even when nobody watches, so a lesson always has its difficulty read.
BattleSetup BattleTroopsModeTest::PrepareLesson(BattleTroopsModeData& tuning) const {
    std::vector<std::string> kinds{TroopKind::TROOP1};
    if (tutorialStage > 1)
        kinds.push_back(TroopKind::TROOP2);
    tuning.modePlay = ModePlay::PvE;
    tuning.troopsPlayer1 = tuning.troopsPlayer2 = UnitsOf(kinds, upgrades);

    const OrvikColonySpawnData colony{.buildingPlaces = Armies::ThreeHouses()};
    BattleSetup setup{
        .spawnDataPlayer1 = colony, .spawnDataPlayer2 = colony, .playerExp = playerExp, .mode = modeBattle};
    if (lessonAsInGame) {
        CommanderInfo player, enemy;
        // The muster works on the commanders' fleets, so the player's army has to be put there
        // first.
        player.Fleet.units.Units = tuning.troopsPlayer1;
        Armies::MusterForLesson(player, enemy, std::min(tutorialStage, 2), tuning, setup);
        // Whatever the muster has put into the setup, the player starts with the three houses of
        // the bench.
        setup.spawnDataPlayer1 = colony;
    }
    return setup;
}

void BattleTroopsModeTest::OnEnd() {
    Console::Info("{}", EnumName(result.verdict));
    The<Sounds>().Play(result.IsWin() ? "victory_fight" : "fail_fight");
    // A lost lesson takes its battle and the battle's scene nodes away. `mode` is null afterwards,
    // while `result` keeps the verdict.
    if (lesson && result.IsDefeat()) {
        mode.reset();
        rootModeScene->Destroy();
    }
}

void BattleTroopsModeTest::OnOverlay(Overlay& overlay) {
    // Asked before `mode`, which is null after a lost lesson; in the other order "Again" would not
    // be offered then.
    if (result.verdict != Verdict::NONE) {
        if (overlay.Button("Again"))
            The<Scene>().Load(std::string(The<Scene>().Name()));
        return;
    }
    if (!mode)
        return;
    // The side named here is the one that loses, so the player's verdict is FAIL.
    if (overlay.Button("End battle"))
        mode->EndBattle(Side::First);
    if (overlay.Button("Pause"))
        MakePauseTroop(Side::First);
    if (overlay.Button("Unpause"))
        MakeUnpauseTroop(Side::First);
}

// Needs a living `mode`; `OnOverlay` makes sure of it before it shows the buttons. Only the units
// of the given side are held, and the battle itself runs on.
void BattleTroopsModeTest::MakePauseTroop(Side side) {
    mode->PlayerOf(side).Builder->HoldUnits();
}

void BattleTroopsModeTest::MakeUnpauseTroop(Side side) {
    mode->PlayerOf(side).Builder->ReleaseUnits();
}
