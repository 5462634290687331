/*
 * Holds the waits and switches shared by the lessons, each a routine that a script can queue. What
 * the player has to do goes through one wait that stops the battle clock around the condition; the
 * other waits leave the clock alone.
 */
#include "battle/mode/lessons/LessonStepsBase.h"

#include "app/markers/RegisteredText.h"
#include "battle/BaseUnit.h"
#include "battle/BattleTimer.h"
#include "battle/mode/BattleModeBase.h"
#include "battle/mode/colony/ColonyBase.h"
#include "battle/sides/BattleSide.h"
#include "engine/time/Waits.h"
#include "foundation/registry/ObjectCollect.h"

LessonStepsBase::LessonStepsBase(Ref<BattleModeBase> battle, Ref<BattleTimer> clock)
    : battle(std::move(battle)), clock(std::move(clock)) {}

Routine LessonStepsBase::DisablePirateSpawn(Side side) {
    battle->ColonyOf(side).SourcesPeople->StopSpawnGenerator();
    co_await NextFrame();
}

Routine LessonStepsBase::EnablePirateSpawn(Side side) {
    battle->ColonyOf(side).SourcesPeople->StartSpawnGenerator(side);
    co_await NextFrame();
}

Routine LessonStepsBase::WaitForPlayer(std::function<bool()> done) {
    clock->Pause();
    co_await Until(done);
    clock->Unpause();
}

Routine LessonStepsBase::ValidTakePirates(float count) {
    // The condition is polled after this method has returned, so it keeps its own copy of `count`.
    return WaitForPlayer([this, count] { return battle->PlayerOf(Side::First).People->Amount() >= count; });
}

Routine LessonStepsBase::ValidShipStartCapturingIsland(Side side) {
    const auto captures = [side](const BaseUnit& unit) {
        return unit.GetSide() == side && unit.IsCapturing();
    };
    // One unit of that side that is capturing is enough, and a new search is made at each poll.
    co_await Until([&] { return static_cast<bool>(ObjectCollect::Get<BaseUnit>(captures)); });
}

Routine LessonStepsBase::ValidHelloDialogue() {
    co_await Until([] { return RegisteredText::Find("HelloDialogueFinish"); });
}
