/*
 * Ties a hint overlay to a battle: the pointing hints get the card bar, the trainer takes over the
 * overlay, and the end of the battle stops both the trainer and the enemy's running move.
 */
#include "battle/mode/lessons/LessonScript.h"

#include "battle/mode/BattleModeBase.h"
#include "battle/mode/lessons/FightTutorialRender.h"
#include "battle/mode/lessons/HintHands.h"
#include "battle/sides/cards/UnitsBuilderRender.h"
#include "foundation/log/Log.h"

LessonScript::LessonScript(const Ref<Node>& overlayPattern, BattleModeBase& battle,
                           const Ref<UnitsBuilderRender>& bar)
    : bar(bar) {
    auto overlay = Make<FightTutorialRender>(overlayPattern);
    // The hints are still switched off at this point, hence the search among all nodes.
    for (const auto& hint : overlay->Root()->GetAllInChildren<TeachingHand>(Among::All))
        hint->bar = bar;
    trainer = Make<TutorialTrainer>(std::move(overlay));
    battle.onEnd.Add(*this, [this](const BattleResult&) {
        // This task runs beside the trainer, so stopping the trainer alone would leave it going.
        answer.reset();
        trainer->Stop();
    });
}

void LessonScript::Play() {
    bar->LeaveDragToLesson();
    trainer->Start();
}

void LessonScript::SaveEvent(const std::string& step) {
    Log::AddEvent("Battle", "Tutorial", step);
}
