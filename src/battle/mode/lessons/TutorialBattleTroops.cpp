/*
 * Writes the two land lessons as queues of steps. The constructor prepares the field and creates
 * the routines, which run later, as the trainer reaches them; `Start` plays the queue and puts the
 * enemy's AI to sleep until a step wakes it. Enemy moves that run beside the queue share `answer`,
 * so a new one takes the place of the last.
 */
#include "battle/mode/lessons/TutorialBattleTroops.h"

#include "battle/mode/BattleTroopsMode.h"
#include "battle/sides/cards/TroopsBuilderRender.h"
#include "engine/physics/Colliders.h"
#include "foundation/log/Log.h"

namespace {

using TroopKind::TROOP1, TroopKind::TROOP2;

constexpr float peopleAskedFor = 200;
constexpr float enemyPeopleOfSecondLesson = 500;
constexpr float enemyPaceOfFirstLesson = 2.4f;

} // namespace

TutorialBattleTroops::TutorialBattleTroops(const Ref<Node>& overlayPattern, Ref<BattleTroopsMode> battle,
                                           int tutorialStage)
    : LessonScript(overlayPattern, *battle, battle->player1->Builder->Render()), mode(battle), steps(battle) {
    if (tutorialStage == 1)
        WriteFirstLesson();
    else if (tutorialStage == 2)
        WriteSecondLesson();
}

void TutorialBattleTroops::Start() {
    Play();
    mode->PauseAI(true);
}

void TutorialBattleTroops::WriteFirstLesson() {
    auto& places = mode->player1->View.PlacesSpawnZone1;
    places.front()->Destroy();
    places.back()->Destroy();
    // A destroyed place leaves a null entry in the player's own list, which has to go before a
    // squad looks for a place there.
    std::erase(places, nullptr);
    mode->player2->CollectorPeople->PrecentCollectPeople = enemyPaceOfFirstLesson;

    const auto wait = TutorialTrainer::Timer;
    Add({.key = "1", .preprocess = steps.DisablePirateSpawn(Side::Second), .validation = wait(3)});
    Add({.key = "3", .validation = steps.ValidBuildShip(TROOP1), .onFinish = [this] {
             Log::Info("Finish 3");
             SaveEvent("BuilTroopFirst");
             // The step also ends when the player lacks the card, so there may be no squad to
             // answer.
             if (const auto squads = ViewBattlefield::Troops(Side::First); !squads.empty())
                 answer = StartTask(
                     steps.MakeBuildTroop(TROOP1, Side::Second, squads.front()->Transform()->Position()));
         }});
    Add({.key = "2",
         .preprocess = steps.EnablePirateSpawn(Side::Second),
         .validation = steps.ValidTakePirates(peopleAskedFor),
         .onFinish = [] { SaveEvent("TakeWarrior"); }});
    // Without a validation the step shows no hint, and its `preprocess` is a mere pause.
    Add({.preprocess = wait(3), .onFinish = [this] {
             Log::Info("Finish 4");
             mode->PauseAI(false);
             AnswerSquad(2);
         }});
    Add({.preprocess = wait(9), .onFinish = [this] {
             Log::Info("Finish 6");
             AnswerSquad(3);
         }});
    // The hint stays away if the player already outnumbers the enemy in this kind when the six
    // seconds are over.
    Add({.key = "6", .preprocess = wait(6), .validation = steps.Stage1StartWave2(TROOP1), .onFinish = [] {
             Log::Info("Finish 7");
         }});
    Add({.preprocess = wait(20)});
    Add({.key = "7",
         .preprocess = steps.ValidShipStartCapturingIsland(Side::First),
         .validation = steps.ValidDestroyBuildingOnIsland(Side::Second)});
}

void TutorialBattleTroops::WriteSecondLesson() {
    mode->player2->People->Counter.Amount.Force(enemyPeopleOfSecondLesson);
    mode->bazaPlayer2->BuildingsManager->SetHealthForTutorial();

    const Vec3 middle = mode->player2->View.BeachSide2->Get<BoxCollider>()->center;
    const Vec3 flank = middle + Math::right * 2.f;
    // Nobody loses houses who is still reading.
    Add({.onFinish = [this] { answer = StartTask(steps.HaltEnemyHalfway()); }});
    Add({.key = "1",
         .preprocess = steps.MakeBuildTroop(TROOP1, Side::Second, middle),
         .validation = steps.ValidBuildShip(TROOP1),
         .onFinish = [this] {
             // A watcher still running would hold the enemy again after the release further down,
             // as soon as one of its squads passed the middle.
             answer.reset();
             SaveEvent("BuildTroop1");
         }});
    Add({.preprocess = steps.MakePauseTroop(Side::Second)});
    Add({.key = "2",
         .preprocess = steps.MakePauseTroop(Side::First),
         .validation = steps.ValidTakePirates(peopleAskedFor),
         .onFinish = [] { SaveEvent("TakeWarrior2"); }});
    Add({.preprocess = steps.MakeUnpauseTroop(Side::First)});
    Add({.preprocess = steps.MakeUnpauseTroop(Side::Second),
         .onFinish = [] { SaveEvent("Destroy3Troops"); }});
    // Without the TROOP2 card the validation holds from the start, so the hint does not appear and
    // the enemy's moves go on.
    Add({.key = "3",
         .preprocess = steps.MakeBuildTroop(TROOP1, Side::Second, flank),
         .validation = steps.ValidBuildShip(TROOP2),
         .onFinish = [] { SaveEvent("BuildTroop2"); }});
    Add({.preprocess = steps.MakeBuildTroop(TROOP1, Side::Second, middle)});
    // A move with one squad takes about 0.7 s, 0.5 after the purchase and 0.2 at the end, so the
    // AI wakes some 1.4 s after the previous step has closed.
    Add({.preprocess = steps.MakeBuildTroop(TROOP1, Side::Second, flank),
         .onFinish = [this] { mode->PauseAI(false); }});
}

void TutorialBattleTroops::AnswerSquad(size_t squadsAtLeast) {
    const auto squads = ViewBattlefield::Troops(Side::First);
    // With 2 asked for, a player who has one squad on the field gets no answer.
    if (squads.size() >= squadsAtLeast && squads.back()->Transform())
        answer =
            StartTask(steps.MakeBuildTroop(TROOP1, Side::Second, squads.back()->Transform()->Position()));
}
