/*
 * Loads the bench scenes without a window and plays them by drags, button presses or a
 * `ScriptedCommander`, then checks verdicts, troops and logged errors. `PlayedBench` switches off
 * the bench's own play, so the test's input is what moves the player's side.
 */
#include "battle/sides/cards/DragHandler.h"
#include "battle/troops/ITroop.h"
#include "debug/battle/BattleTroopsModeTest.h"
#include "engine/core/Loop.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scene.h"
#include "testing/HeadlessGame.h"
#include "testing/LoggedErrors.h"

#include <doctest/doctest.h>

namespace {

/// The scene "battle", played with the pointer.
struct PlayedBench : HeadlessGame {
    Ref<BattleTroopsModeTest> bench;

    explicit PlayedBench(uint64_t seed = 1) : HeadlessGame(seed) {
        // Coarse frames keep long battles affordable: the 200 seconds that `PlayOut` allows take
        // 3000 of them.
        step = 1.0 / 15;
        The<Scene>().Load("battle");
        bench = The<Scene>().Get<BattleTroopsModeTest>();
        // Must be cleared before the first frames run, since `Open` asks for it while it prepares
        // the battle.
        bench->playsItselfUnseen = false;
    }

    Verdict PlayOut(const ScriptedCommander::Habits& habits) {
        // The bench makes its mode only after its first frame, so without this wait `mode` would
        // still be null.
        Frames(3);
        const auto commander = Make<ScriptedCommander>(habits);
        const Task playing = StartTask(commander->Play(bench->mode));
        REQUIRE(Until([&] { return playing->Finished(); }, 200));
        return bench->mode->verdict;
    }
};

} // namespace

TEST_CASE("a player who taps people and answers the enemy can win, and one who looks on loses") {
    CHECK(PlayedBench().PlayOut({.playsOn = false}) == Verdict::FAIL);
    const auto wins = [](uint64_t seed) {
        return PlayedBench(seed).PlayOut({.secondsPerAction = 0.6f, .answers = 1}) == Verdict::WIN;
    };
    // One win among four seeds is enough, and a later seed is played only if those before it were
    // lost.
    CHECK((wins(1) || wins(2) || wins(3) || wins(4)));
}

TEST_CASE("the bench's panel freezes the player's troops, ends the battle and begins another") {
    PlayedBench game;
    game.Seconds(1);
    game.Drag(The<Scene>().Get<DragHandler>()->GetNode(),
              Vec2(Camera::Main()->WorldToScreenPoint({0.75f, 0, -2})));
    game.Seconds(2);
    // `at` throws if the drag has put no troop on the field.
    const auto troop = game.bench->mode->player1->Builder->Troops().at(0);
    game.Press("Pause");
    CHECK(!troop->IsActive());
    game.Press("Unpause");
    CHECK(troop->IsActive());
    game.Press("End battle");
    CHECK(game.bench->mode->verdict == Verdict::FAIL);

    game.Press("Again");
    game.Seconds(1);
    // "Again" has loaded the scene anew, so the new bench is looked up; `game.bench` belonged to
    // the old scene.
    CHECK(!The<Scene>().Get<BattleTroopsModeTest>()->mode->IsEndFight());
    CHECK(ViewBattlefield::Buildings(Side::First).size() == 3);
}

TEST_CASE("a bench whose field is broken says so and ends the run") {
    PlayedBench game;
    // Done before any frame, so the bench meets the gap while it builds the battle.
    The<Scene>().Find("AreaForCamera(S)")->Destroy();
    game.Frames(5);
    CHECK(TakeErrors("lacks AreaForCamera(S)") == 1);
    CHECK(The<Loop>().Quitting());
}

TEST_CASE("the benches of single sides play without a battle") {
    HeadlessGame game;
    The<Scene>().Load("battle_sides");
    game.Press("Test Player ");
    game.Seconds(12);
    CHECK(The<Scene>().GetAll<DragHandler>().size() == 3);
    CHECK(ViewBattlefield::Troops(Side::Second).size() >= 2);
}

TEST_CASE("a quick and a slow player who do only what the hints say win both lessons") {
    for (const int lesson : {1, 2})
        for (const float pace : {0.4f, 3.5f}) {
            CAPTURE(lesson);
            CAPTURE(pace);
            PlayedBench game;
            // The fields are set before `PlayOut` runs the first frames, in which the bench reads
            // them.
            game.bench->tutorialStage = lesson;
            game.bench->lessonAsInGame = true;
            CHECK(game.PlayOut({.secondsPerAction = pace, .answers = 1, .playsOn = false}) == Verdict::WIN);
        }
}
