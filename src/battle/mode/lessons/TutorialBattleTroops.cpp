#include "battle/mode/lessons/TutorialBattleTroops.h"

#include "battle/mode/BattleTroopsMode.h"
#include "battle/mode/lessons/FightTutorialRender.h"
#include "battle/mode/lessons/HintHands.h"
#include "battle/sides/cards/DropPlaces.h"
#include "battle/sides/cards/TroopsBuilderRender.h"
#include "battle/troops/Troop.h"
#include "battle/troops/capture/CapturerColony.h"
#include "engine/physics/Colliders.h"
#include "foundation/log/Log.h"

namespace {

constexpr float peopleAskedFor = 200;
constexpr float peopleGrantedForSquad = 100, enemyPeopleOfSecondLesson = 500;
constexpr float enemyPaceOfFirstLesson = 2.4f;
constexpr double secondsAfterSending = 0.7;

void SaveEvent(const std::string& step) {
    Log::AddEvent("Battle", "Tutorial", step);
}

long CountSquads(Side side, const std::string& kind) {
    return std::ranges::count_if(ViewBattlefield::Troops(side),
                                 [&](const Ref<ITroop>& troop) { return troop->Kind() == kind; });
}

} // namespace

TutorialBattleTroops::TutorialBattleTroops(const Ref<Node>& overlayPattern, Ref<BattleTroopsMode> battle,
                                           int tutorialStage)
    : mode(std::move(battle)) {
    auto overlay = Make<FightTutorialRender>(overlayPattern);
    for (const auto& hint : overlay->Root()->GetAllInChildren<HintAtCard>(Among::All))
        hint->bar = mode->player1->Builder->Render();
    trainer = Make<TutorialTrainer>(std::move(overlay));
    if (tutorialStage == 1)
        WriteFirstLesson();
    else if (tutorialStage == 2)
        WriteSecondLesson();
    mode->onEnd.Add(*this, [this] {
        answer.reset();
        trainer->Stop();
    });
}

void TutorialBattleTroops::Start() {
    trainer->Start();
    mode->PauseAI(true);
}

void TutorialBattleTroops::WriteFirstLesson() {
    auto& places = mode->player1->View.PlacesSpawnZone1;
    places.front()->Destroy();
    places.back()->Destroy();
    std::erase(places, nullptr);
    mode->player2->CollectorPeople->PrecentCollectPeople = enemyPaceOfFirstLesson;

    const auto wait = TutorialTrainer::Timer;
    Add({.key = "1", .preprocess = SwitchEnemyPeople(false), .validation = wait(3)});
    Add({.key = "3", .validation = PlayerHasSent(TroopKind::TROOP1), .onFinish = [this] {
             Log::Info("Finish 3");
             SaveEvent("BuilTroopFirst");
             if (const auto squads = ViewBattlefield::Troops(Side::First); !squads.empty())
                 answer = StartTask(SendEnemyMilitia(squads.front()->Transform()->Position()));
         }});
    Add({.key = "2",
         .preprocess = SwitchEnemyPeople(true),
         .validation = PlayerHasPeople(peopleAskedFor),
         .onFinish = [] { SaveEvent("TakeWarrior"); }});
    Add({.preprocess = wait(3), .onFinish = [this] {
             Log::Info("Finish 4");
             mode->PauseAI(false);
             AnswerSquad(2);
         }});
    Add({.preprocess = wait(9), .onFinish = [this] {
             Log::Info("Finish 6");
             AnswerSquad(3);
         }});
    Add({.key = "6", .preprocess = wait(6), .validation = PlayerHasMore(TroopKind::TROOP1), .onFinish = [] {
             Log::Info("Finish 7");
         }});
    Add({.preprocess = wait(20)});
    Add({.key = "7", .preprocess = PlayerIsCapturing(), .validation = EnemyHasNoHouse()});
}

void TutorialBattleTroops::WriteSecondLesson() {
    mode->player2->People->Counter.Amount.Force(enemyPeopleOfSecondLesson);
    mode->bazaPlayer2->BuildingsManager->SetHealthForTutorial();

    const Vec3 middle = mode->player2->View.BeachSide2->Get<BoxCollider>()->center;
    const Vec3 flank = middle + Math::right * 2.f;
    Add({.key = "1",
         .preprocess = SendEnemyMilitia(middle),
         .validation = PlayerHasSent(TroopKind::TROOP1),
         .onFinish = [] { SaveEvent("BuildTroop1"); }});
    Add({.preprocess = HoldTroops(Side::Second)});
    Add({.key = "2",
         .preprocess = HoldTroops(Side::First),
         .validation = PlayerHasPeople(peopleAskedFor),
         .onFinish = [] { SaveEvent("TakeWarrior2"); }});
    Add({.preprocess = ReleaseTroops(Side::First)});
    Add({.preprocess = ReleaseTroops(Side::Second), .onFinish = [] { SaveEvent("Destroy3Troops"); }});
    Add({.key = "3",
         .preprocess = SendEnemyMilitia(flank),
         .validation = PlayerHasSent(TroopKind::TROOP2),
         .onFinish = [] { SaveEvent("BuildTroop2"); }});
    Add({.preprocess = SendEnemyMilitia(middle)});
    Add({.preprocess = SendEnemyMilitia(flank), .onFinish = [this] { mode->PauseAI(false); }});
}

void TutorialBattleTroops::AnswerSquad(size_t squadsAtLeast) {
    const auto squads = ViewBattlefield::Troops(Side::First);
    if (squads.size() >= squadsAtLeast && squads.back()->Transform())
        answer = StartTask(SendEnemyMilitia(squads.back()->Transform()->Position()));
}

Routine TutorialBattleTroops::SwitchEnemyPeople(bool on) {
    auto& houses = *mode->bazaPlayer2->SourcesPeople;
    on ? houses.StartSpawnGenerator(Side::Second) : houses.StopSpawnGenerator();
    co_await NextFrame();
}

Routine TutorialBattleTroops::HoldTroops(Side side) {
    mode->PlayerOf(side).Builder->HoldTroops();
    co_await NextFrame();
}

Routine TutorialBattleTroops::ReleaseTroops(Side side) {
    mode->PlayerOf(side).Builder->ReleaseTroops();
    co_await NextFrame();
}

Routine TutorialBattleTroops::SendEnemyMilitia(Vec3 near) {
    auto& enemy = *mode->player2;
    enemy.People->Counter.Increase(peopleGrantedForSquad);
    if (const auto place = DropPlaces::FindFreePositionForRespawnFromPlaces(
            near, enemy.View.PlacesSpawnZone2, OrvikBattlePlayer::WalkTroop(TroopKind::TROOP1)))
        enemy.BuyTroop(TroopKind::TROOP1, *place);
    co_await GameSeconds(secondsAfterSending);
}

// Nobody is asked for a card that he does not have.
Routine TutorialBattleTroops::PlayerHasSent(std::string kind) {
    co_await Until([&] { return CountSquads(Side::First, kind) > 0 || !mode->player1->isHaveTroop(kind); });
}

Routine TutorialBattleTroops::PlayerHasPeople(float count) {
    co_await Until([&] { return mode->player1->People->Amount() >= count; });
}

Routine TutorialBattleTroops::PlayerHasMore(std::string kind) {
    co_await Until([&] { return CountSquads(Side::First, kind) > CountSquads(Side::Second, kind); });
}

Routine TutorialBattleTroops::PlayerIsCapturing() {
    const auto captures = [](const Ref<ITroop>& squad) {
        const auto troop = squad.As<Troop>();
        return troop && troop->CaptureColony() && troop->CaptureColony()->IsCapturing();
    };
    co_await Until([&] { return std::ranges::any_of(ViewBattlefield::Troops(Side::First), captures); });
}

Routine TutorialBattleTroops::EnemyHasNoHouse() {
    co_await Until([] { return ViewBattlefield::Buildings(Side::Second).empty(); });
}
