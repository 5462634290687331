/*
 * Plays drags and clicks on a headless canvas and compares what the handlers of an `InputInfo`
 * heard.
 */
#include "foundation/input/InputInfo.h"

#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("pointer events come with their entity; no click does during a drag or after the end") {
    using Kind = EventTrigger::Kind;
    HeadlessGame game;
    const auto trigger = game.Build(R"({"Canvas": {}, "EventTrigger": {}})")->Get<EventTrigger>();
    // Stands ahead of the click entry of `input`, so `Destroy` will find this one first.
    trigger->Add(Kind::Click, game, [](auto&) {});
    InputInfo<std::string> input("wall", trigger);
    std::string heard;
    input.Click.Add(game, [&](const std::string& entity, auto&) { heard += entity + " clicked "; });
    // A click in the middle of a drag, which must leave no trace in `heard`.
    input.BeginDrag.Add(game, [&](auto&, auto&) { trigger->Raise(Kind::Click); });
    input.EndDrag.Add(game, [&](auto&, auto&) { heard += "dragged "; });

    game.Drag({100, 100}, {500, 100});
    game.Click({100, 100});
    CHECK(heard == "dragged wall clicked ");

    // The older entry goes in the place of its own, which must then keep silent.
    input.Destroy();
    game.Click({100, 100});
    // Seven entries stood here, one from the test and six from `input`; each of the six kinds lost
    // one.
    CHECK(trigger->entries.size() == 1);
    CHECK(heard == "dragged wall clicked ");
}
