/*
 * Sets up one sea battle from the fields of a scene component and follows it to its result. Open
 * lays out the level, lets PrepareLesson or PrepareFreeBattle fill a copy of the tuning, makes the
 * mode from both, and hands over to Begin. Begin listens for the end before it starts the battle,
 * and then adds a lesson or an advisor and, where needed, a scripted captain. When the end is
 * reported, the result is stored and OnEnd puts up the banner from it.
 */
#include "naval/debug/combat/TessaronModeTest.h"

#include "battle/mode/hud/BattleResultSetting.h"
#include "debug/OrQuit.h"
#include "debug/TestConfig.h"
#include "debug/battle/BattleReport.h"
#include "debug/console/Watch.h"
#include "engine/core/Loop.h"
#include "engine/paint/Label.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Templates.h"
#include "engine/time/Waits.h"
#include "foundation/sound/SoundPlayer.h"
#include "foundation/ui/forms/Form.h"
#include "naval/combat/mode/TessaronModeRenderSettings.h"
#include "naval/combat/teaching/FightAdvisor.h"
#include "naval/combat/teaching/TutorialTessaron.h"
#include "platform/Console.h"
#include "platform/window/Window.h"
#include "player/ShipKind.h"
#include "player/parts/FleetData.h"

namespace Tessaron {

COMPONENT(TessaronModeTest, modeBattle, randomShips, watchDebug, complexy, winsSeries, tutorialStage,
          rootModeScene, playerExp, listForRandomShips, numberTestShips, listTestShips, data, gridLevel,
          spawnData, upgrades, upgradesPlayer2, pointer, playsItselfUnseen)
COMPONENT(RefillPirates, comp)

namespace {

// A free battle is set up with 10 wins, a lesson with 0 or 1. The houses of a lesson take the
// places from 20 upwards.
constexpr int winsOfAVeteran = 10, firstPlaceOfHouse = 20;

// Gives one unit for each entry of kinds, in the same order and with repeats. Ranks of a kind that
// is not in the fleet have no effect.
std::vector<GroupUnitInfo::Unit> FleetOf(const std::vector<std::string>& kinds,
                                         const std::vector<UpgradeData>& ranks) {
    std::vector<GroupUnitInfo::Unit> units;
    for (const auto& kind : kinds) {
        const auto* listed = FindBy(ranks, &UpgradeData::kindShip, kind);
        units.push_back((listed ? *listed : UpgradeData{kind}).ToUnit());
    }
    return units;
}

} // namespace

bool TessaronModeTest::PlaysItself() const {
    return playsItselfUnseen && !The<Window>().IsVisible();
}

Routine TessaronModeTest::Open() {
    // Because of this wait, mode is still null when other components first look at it.
    co_await NextFrame();
    InstallBattleTestConfig(1.4f, 0.12f, 0.6f);
    StoredDifficulty::SetLastCollectFactor(complexy);
    The<Helpers::Watcher::Watch>().enable = watchDebug;
    try {
        TessaronMode::LayOutLevel(rootModeScene, *gridLevel);
        // A copy, since the Prepare methods write fleets and play mode into it before it is moved
        // into the mode.
        TessaronModeData tuning = *data;
        const SeaBattleSetup setup = tutorialStage > 0 ? PrepareLesson(tuning) : PrepareFreeBattle(tuning);
        mode = Make<TessaronMode>(rootModeScene, std::move(tuning), setup);
    } catch (const std::exception& fault) {
        Console::Error("There will be no battle. {}", fault.what());
        The<Loop>().Quit();
        co_return;
    }
    Begin();
}

std::vector<std::string> TessaronModeTest::KindsOf(Side side) const {
    if (!randomShips) {
        // With three sets the numbers 0 to 2 are valid. Another makes at() throw, and Open then
        // logs the fault and quits.
        const auto& set = listTestShips.at(numberTestShips);
        return side == Side::First ? set.kindShipsAviablePlayer1 : set.kindShipsAviablePlayer2;
    }
    // KindsOf is called once for each side, so each gets a draw of its own. The log tells which
    // ships fought.
    const auto kinds = FleetData::RandomShips(listForRandomShips);
    Console::Info("{}", fmt::join(kinds, " "));
    return kinds;
}

SeaBattleSetup TessaronModeTest::PrepareFreeBattle(TessaronModeData& tuning) const {
    tuning.shipsPlayer1 = FleetOf(KindsOf(Side::First), upgrades);
    tuning.shipsPlayer2 = FleetOf(KindsOf(Side::Second), upgradesPlayer2);
    // With habits in pointer the play mode stays as tuned, because the captain then takes the
    // first side.
    if (PlaysItself() && !pointer)
        tuning.modePlay = ModePlay::EvE;
    StoredDifficulty::SetLevel(winsSeries);

    const auto* island = FindBy(spawnData, &TestComplexyBattle::use, true);
    if (!island)
        throw Absent("No island is in use.");
    return {island->spawnData, island->spawnData, {.FightsWin = winsOfAVeteran}, playerExp, modeBattle};
}

SeaBattleSetup TessaronModeTest::PrepareLesson(TessaronModeData& tuning) const {
    const int stage = std::min(tutorialStage, 2);
    std::vector<std::string> kinds{ShipKind::shun};
    if (stage == 2)
        kinds.push_back(ShipKind::kamikaze);
    // Not EvE even when nobody can watch, since Begin then gives the lesson a captain.
    tuning.modePlay = ModePlay::PvP;
    tuning.shipsPlayer1 = tuning.shipsPlayer2 = FleetOf(kinds, upgrades);
    StoredDifficulty::SetLevel(0);

    BazaSpawnData island;
    // Stage 1 gets three houses on places 20 to 22, and stage 2 five on 20 to 24. FightsWin below
    // is 0 and 1 in turn.
    for (int house = 0; house < (stage == 1 ? 3 : 5); ++house)
        island.buildingPlaces.push_back({firstPlaceOfHouse + house, "Building1"});
    return {island, island, {.FightsWin = stage - 1}, playerExp, modeBattle, stage};
}

void TessaronModeTest::Begin() {
    if (PlaysItself())
        GetNode().Add<BattleReport>(*mode, "ships");
    // Hooked up before StartBattle, so that no end goes unheard. The result is stored first
    // because OnEnd reads it.
    mode->onEnd.Add(*this, [this](const BattleResult& end) {
        result = end;
        OnEnd();
    });
    mode->StartBattle();

    if (const int stage = std::min(tutorialStage, 2); stage > 0) {
        lesson = Make<TutorialTessaron>(
            rootModeScene->Get<TessaronModeRenderSettings>()->LessonOverlay(stage), mode, stage);
        lesson->Start();
    } else if (!mode->player1AI) {
        CallAdvisor();
    }
    if (pointer || (lesson && PlaysItself())) {
        captain =
            Make<ScriptedCaptain>(pointer.value_or(ScriptedCaptain::Habits{.answers = 1, .playsOn = false}));
        Run(OrQuit(captain->Play(mode)));
    }
}

void TessaronModeTest::CallAdvisor() {
    advisor = Make<FightAdvisor>(mode->player1);
    advisor->onDemoBuildShip.Add(*mode, [this] { mode->player1->ShowDemoBuildShip(); });
    advisor->onTip.Add(*mode->AdvisorPanel(), [panel = mode->AdvisorPanel()](const std::string& key) {
        // Switched off and on again, it pops up anew.
        panel->SetActive(false);
        // An empty key stands for no tip, so the panel stays hidden.
        if (key.empty())
            return;
        panel->GetInChildren<Label>(Among::All)->SetKey(key);
        panel->SetActive(true);
    });
}

void TessaronModeTest::OnEnd() {
    // Show wants the side that lost: the second after a win, none after a draw, the first after
    // anything else.
    const Side failSide = result.IsWin() ? Side::Second : result.IsDraw() ? Side::None : Side::First;
    advisor.reset();
    mode->HideInterface();
    banner = Form::Create(The<Templates>().Get("battle/Result"), "CanvasUnscale");
    banner->Get<BattleResultSetting>()->Show(failSide, *mode);
    SoundPlayer::PlaySound(result.IsWin() ? "victory_fight" : "fail_fight");
    if (lesson && result.IsDefeat()) {
        mode.reset();
        rootModeScene->Destroy();
    }
}

void TessaronModeTest::OnOverlay(Overlay& overlay) {
    if (result.verdict != Verdict::NONE && overlay.Button("Again"))
        The<Scene>().Load(std::string(The<Scene>().Name()));
}

// Sets the people of both sides back to 500 at each update, so whatever was spent is soon there
// again. The mode is null before Open has made it and after a lost lesson.
void RefillPirates::Update() {
    constexpr float plenty = 500;
    if (comp->mode && !comp->mode->IsEndFight())
        for (const Side side : {Side::First, Side::Second})
            comp->mode->PlayerOf(side).People->Counter.Amount.Force(plenty);
}

} // namespace Tessaron
