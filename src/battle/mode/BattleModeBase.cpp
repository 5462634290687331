/*
 * Carries a battle from its start to its one end, whatever its kind. Begin wakes the sides,
 * opponents and colonies, and a routine then adjusts the pace of gathering every game second. A
 * colony that changes hands, the clock, a surrender and a forfeit all lead to Decide and on to
 * EndBattle, where isEndFight lets only the first end through. EndBattle fixes the outcome in
 * result before it stands the sides down, since standing down changes what is counted. A pause
 * works on the shared game clock, so both the end and the destructor give it back.
 */
#include "battle/mode/BattleModeBase.h"

#include "battle/BattleTimer.h"
#include "battle/VariantBattlefield.h"
#include "battle/ai/StagedOpponent.h"
#include "battle/mode/camera/CameraBattleController.h"
#include "battle/mode/colony/ColonyBase.h"
#include "battle/mode/colony/ColonyPlaceComponent.h"
#include "battle/mode/hud/BattleHud.h"
#include "battle/mode/pickups/BattleBonusSpawner.h"
#include "battle/sides/BattleSide.h"
#include "battle/sides/ViewBattlefield.h"
#include "battle/troops/towers/RotateCannonTower.h"
#include "engine/core/Random.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Templates.h"
#include "engine/sound/Sounds.h"
#include "engine/time/Waits.h"
#include "foundation/effects/EmmitEffectImpact.h"
#include "foundation/effects/VibrationTessaron.h"
#include "foundation/effects/pooling/PoolParticleSystems.h"
#include "foundation/info/GameInfo.h"
#include "foundation/registry/ObjectCollect.h"
#include "screens/battle/PauseBattleRender.h"

namespace {

constexpr float overwhelmingStrike = 10'000;

// Gives an empty reference when the side has no place. RequireField tests for that, and
// PutUpColony relies on it and does not test again.
Ref<ColonyPlaceComponent> PlaceOf(Side side) {
    for (const auto& place : The<Scene>().GetAll<ColonyPlaceComponent>())
        if (place->kind == ColonyPlaceComponent::baseColony && place->side == side)
            return place;
    return {};
}

/// Degrees a second. The round figures between two steps give nothing.
float TowerSpeedBonus(int experience) {
    // For example, 500'000 fails the first two tests and earns 1, and 2'000'000 earns 2.
    if (experience > 10'000'000)
        return 3;
    if (experience > 1'000'000 && experience < 10'000'000)
        return 2;
    return experience > 100'000 && experience < 1'000'000 ? 1 : 0;
}

Waves::Colony StandingOf(const ColonyBase& colony) {
    return {colony.StandingDefences(), colony.BuildingsManager->CountDestroyed()};
}

} // namespace

// The time scale belongs to the shared clock and would stay at 0 after a battle torn down during a
// pause. Without a pause of its own this changes nothing.
BattleModeBase::~BattleModeBase() {
    Resume();
}

void BattleModeBase::EmptyPools() {
    ObjectCollect::Clear();
    PoolParticleSystems::Destroy();
    EmmitEffectImpact::Destroy();
}

void BattleModeBase::Require(bool present, std::string_view what) {
    if (!present)
        throw Absent(fmt::format("The battlefield lacks {}.", what));
}

void BattleModeBase::RequireField(const Node& model, ModeBattle mode) {
    Require(PlaceOf(Side::First) && PlaceOf(Side::Second), "the place of a colony");
    Require(static_cast<bool>(The<Scene>().Find(CameraBattleController::areaName)),
            CameraBattleController::areaName);
    const ViewBattlefield zones;
    Require(zones.BeachSide1 && zones.BeachSide2 && zones.FieldSide1 && zones.FieldSide2, "a zone");
    // Only this mode calls for variants. PlaceTowers picks from the list without testing it, so an
    // empty one has to be refused here.
    if (mode == ModeBattle::RotateTowerCannon) {
        const auto variants = model.Get<VariantBattlefield>();
        Require(variants && !variants->fields.empty(), "places for towers");
    }
}

Ref<Node> BattleModeBase::PutUpColony(const Ref<Node>& pattern, Side side) {
    return Instantiate(pattern, PlaceOf(side)->GetNode().Position(),
                       Math::AngleAxis(side == Side::First ? 0 : 180, Math::up));
}

// Both handlers add the change to the amount themselves before they compare it with the maximum.
// With a maximum of 10 and 8 people, 2 more make 10 and stop the houses; 1 spent from 10 leaves 9
// and starts them again.
void BattleModeBase::LimitPeople(Side side) {
    Counter& people = PlayerOf(side).People->Counter;
    people.onIncrease.Add(*this, [this, side, &people](float more) {
        if (people.Max.Get() <= people.Amount.Get() + more)
            ColonyOf(side).SourcesPeople->StopSpawnGenerator();
    });
    // Without the test of isEndFight, people spent after the end would set a colony that has been
    // stood down going again.
    people.onDecrease.Add(*this, [this, side, &people](float less) {
        if (!isEndFight && people.Max.Get() > people.Amount.Get() - less)
            ColonyOf(side).SourcesPeople->StartSpawnGenerator(side);
    });
}

void BattleModeBase::WatchHolder(Side side) {
    hud->Watch(side, *ColonyOf(side).BuildingsManager);
    // Decide has the same guard against a second end, but the vibration comes before it, so a
    // change of hands during the surrender has to be turned away here. The verdict is the first
    // side's: the second colony's fall is a win.
    ColonyOf(side).BaseSide.Subscribe(*this, [this, side](Side holder) {
        if (isEndFight || holder != Opponent(side))
            return;
        if (side == Side::Second)
            VibrationTessaron::Completed();
        Decide(side == Side::Second ? Verdict::WIN : Verdict::FAIL);
    });
}

// Needs a model that RequireField has passed for this mode. The data comes by value, so the bonus
// stays out of the caller's copy.
void BattleModeBase::PlaceTowers(const Node& model, TowerData towerData, int playerExp) {
    auto& random = The<Random>();
    // Seeding comes before the first draw, so one seed gives the same variant and the same angles.
    // The order of draws counts too: first the variant, then one angle for each tower.
    random.Reseed(GameInfo::SeedInt());
    towerData.crewTowerData.degreeRotatatePerSecond += TowerSpeedBonus(playerExp);
    for (const auto& tower : random.Pick(model.Get<VariantBattlefield>()->fields).objects) {
        tower->SetActive(true);
        towers.emplace_back(Make<RotateCannonTower>(GameInfo::GetUniqueID(), tower, towerData))
            ->Activate(Side::None, static_cast<float>(random.Range(0, 360)));
    }
}

int BattleModeBase::BuiltBy(Side side) const {
    return PlayerOf(side).StatisticsFight.troopsCreate;
}

// After the end the live count may still change, for example when walls are switched off, so the
// stored number answers instead.
int BattleModeBase::Score(Side side) const {
    return isEndFight ? result.Score(side) : Losses(side);
}

float BattleModeBase::Duration() const {
    return BattleClock().TotalDurationTime();
}

void BattleModeBase::Begin(ModePlay modePlay, bool playerGathersByHand, const Ref<Node>& pauseMenu) {
    // Kept in result from the start, because TimeStartFight reads it there while the battle lasts.
    // CountResult carries it over when it fills result anew.
    result.timeStartFight = The<Clock>().Time();
    verdict = Verdict::NONE;

    PlayerOf(Side::First).Activate();
    // In EvE no person plays the first side, so its collector is not started for one.
    if (modePlay != ModePlay::EvE)
        PlayerOf(Side::First).CollectorPeople->Activate(playerGathersByHand);
    PlayerOf(Side::Second).Activate();
    for (const Side side : {Side::First, Side::Second})
        if (auto* ai = AIOf(side))
            StartAI(*ai);

    for (const Side side : {Side::First, Side::Second})
        ColonyOf(side).Activate();
    if (bonusSpawner)
        bonusSpawner->Activate();
    ShowPauseMenu(pauseMenu);
    Launch(hud->HeedClock(BattleClock()));
    The<Sounds>().Play("battle_start");
}

// Also serves to start an opponent afresh after a stop. The new routine then takes the current
// rate and the collector's maximum as its starting point.
void BattleModeBase::StartAI(StagedOpponent& ai) {
    ai.Start();
    ai.taskChangeCompexy = StartTask(WavesUpdate(ai));
}

// Holds references of its own, as it runs on long after StartAI has returned. The loop has no
// exit; it ends with its task.
Routine BattleModeBase::WavesUpdate(Ref<StagedOpponent> ai) {
    const Ref<OrvikCollectorPeople> collector = ai->CollectorPeople();
    const Ref<ColonyBase> first = ColonyOf(Side::First), second = ColonyOf(Side::Second);
    // Must be built before the loop first changes the rate, for it takes the present one as its
    // base. It is constant, so each step hands in the current values again.
    const Waves waves(collector->MaxPrecent, first->SourcesPeople->SpeedMoneyUp(), waveRules);
    collector->PrecentCollectPeople = collector->MaxPrecent;
    while (true) {
        co_await GameSeconds(1);
        const float rate = waves.NextRate(first->SourcesPeople->SpeedMoneyUp(), Duration());
        // Both colonies get the rate worked out from the first one, which keeps the supply even.
        first->SourcesPeople->SetSpeedMoneyUp(rate);
        second->SourcesPeople->SetSpeedMoneyUp(rate);
        collector->PrecentCollectPeople = waves.NextFactor(collector->PrecentCollectPeople, Duration(),
                                                           StandingOf(*first), StandingOf(*second));
    }
}

// The menu and its handlers are made once and only shown again later, so no handler is added
// twice.
void BattleModeBase::ShowPauseMenu(const Ref<Node>& pattern) {
    if (!pauseRender) {
        pauseRender = Make<PauseBattleRender>(pattern);
        const auto toggle = pauseRender->OpenToggle();
        toggle->onValueChanged.Add(*this, [this](bool open) {
            open ? pauseRender->OpenMenu() : pauseRender->CloseMenu();
            open ? Pause() : Resume();
        });
        // Continue merely turns the toggle off. Its handler then closes the menu and resumes, so
        // there is one way out of the pause.
        pauseRender->OnContinue().Add(*this, [toggle] { toggle->SetOn(false); });
        pauseRender->OnCapitulation().Add(*this, [this] { Decide(Verdict::CAPITULATION); });
    }
    pauseRender->Show();
}

// The exchange makes a second call harmless, and after the end the time can no longer be stopped.
void BattleModeBase::Pause() {
    if (!isEndFight && !std::exchange(pause, true))
        The<Clock>().timeScale = 0;
}

void BattleModeBase::Resume() {
    if (std::exchange(pause, false))
        The<Clock>().timeScale = 1;
}

void BattleModeBase::OnTimeUp(Side leader) {
    Decide(leader == Side::None ? Verdict::DRAW : leader == Side::First ? Verdict::WIN : Verdict::FAIL);
}

void BattleModeBase::Decide(Verdict outcome) {
    if (isEndFight)
        return;
    // Has to be set before EndBattle, because CountResult keeps a capitulation only if it finds it
    // here.
    verdict = outcome;
    if (outcome == Verdict::WIN) {
        EndBattle(Side::Second);
        CompleteMission.Raise();
    } else if (outcome == Verdict::DRAW) {
        EndBattle(Side::None);
        DrawMission.Raise();
    } else {
        // A capitulation comes this way as well and raises the event of a defeat.
        EndBattle(Side::First);
        // A listener may tear the battle down, so nothing may touch a member after this.
        FailMission.Raise();
    }
}

void BattleModeBase::Forfeit() {
    // Set before Decide, since CountResult reads it. A forfeit after the end marks nothing.
    isForfeited = !isEndFight;
    Decide(Verdict::FAIL);
}

void BattleModeBase::Capitualtion(Side side) {
    for (const auto& building :
         ObjectCollect::Gets<Building>([&](const Building& each) { return each.BaseSide == side; }))
        if (building)
            building->Capture(Opponent(side), overwhelmingStrike);
}

void BattleModeBase::EndBattle(Side failSide) {
    // Set before anything else, so that a colony changing hands further down cannot end the battle
    // again.
    if (std::exchange(isEndFight, true))
        return;
    CountResult(failSide);
    // A surrender comes from the pause menu, with the time scale at 0.
    Resume();
    // Stopped only after CountResult has asked the clock for the duration and whether the time was
    // up.
    BattleClock().Stop();
    advisorModelInstance.reset();
    if (pauseRender)
        pauseRender->Hide();
    View->Draggable = false;
    hud->StopWatching();
    ShowEnd(failSide);

    for (const Side side : {Side::First, Side::Second})
        StandDown(side, failSide);
    if (bonusSpawner)
        bonusSpawner->Deactivate();
    for (const auto& tower : towers)
        tower->Deactivate();
    StoreDifficulty(failSide);
    // Decide still raises its own event on this object afterwards, so a listener here must leave
    // the battle standing.
    onEnd.Raise(result);
}

void BattleModeBase::CountResult(Side failSide) {
    // EndBattle can be called without Decide, so the verdict is derived from the losing side.
    if (verdict != Verdict::CAPITULATION)
        verdict = failSide == Side::First    ? Verdict::FAIL
                  : failSide == Side::Second ? Verdict::WIN
                                             : Verdict::DRAW;
    for (const Side side : {Side::First, Side::Second})
        PlayerOf(side).StatisticsFight.buildingCaptured = ColonyOf(side).BuildingsManager->CountDestroyed();
    const bool byClock = BattleClock().IsTimeUp();
    // Takes Losses and not Score, which already reads result because isEndFight is set. A draw has
    // no loser, so byHouses tests for None before it asks for a colony.
    result = {.verdict = verdict,
              .mode = Mode(),
              .timeStartFight = TimeStartFight(),
              .duration = Duration(),
              .collectFactor = CollectFactor(),
              .score1 = Losses(Side::First),
              .score2 = Losses(Side::Second),
              .player1 = PlayerOf(Side::First).StatisticsFight,
              .player2 = PlayerOf(Side::Second).StatisticsFight,
              .byHouses =
                  failSide != Side::None && !byClock && ColonyOf(failSide).BuildingsManager->Count() == 0,
              .byClock = byClock,
              .givenUp = isForfeited || verdict == Verdict::CAPITULATION};
}

// Only the loser surrenders; the rest applies to both sides. It relies on result being filled.
void BattleModeBase::StandDown(Side side, Side failSide) {
    auto& colony = ColonyOf(side);
    if (side == failSide)
        colony.Surrender(Opponent(side), result.byClock);
    if (auto* ai = AIOf(side))
        ai->Stop();
    PlayerOf(side).Deactivate();
    colony.Deactivate();
    colony.SourcesPeople->SendHome();
    StandDownUnits(side, failSide);
}

void BattleModeBase::StoreDifficulty(Side failSide) const {
    // Endless for a player who has taken nobody.
    const float secondsPerItem =
        (The<Clock>().Time() - TimeStartFight()) /
        static_cast<float>(PlayerOf(Side::First).CollectorPeople->TotalTakedResource);
    StoredDifficulty::RecordBattle(failSide, secondsPerItem, CollectFactor(), storedRules, result.givenUp);
}
