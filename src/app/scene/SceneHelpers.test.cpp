/*
 * Runs small scene components and the wait routine in a headless game. Each case builds its own
 * game, lets frames or seconds pass by hand, and then checks counters, positions or active flags.
 */
#include "app/scene/AudioListenerSyncPosition.h"
#include "app/spare/RegistryObjects.h"
#include "app/spare/Routines.h"
#include "engine/input/PointerTargets.h"
#include "player/GameData.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

namespace {

struct Taps : Component, PressTarget {
    int count = 0;
    void OnClick(const PointerEvent&) override { ++count; }
};

} // namespace

TEST_CASE("a blocker keeps a tap from what lies behind it and from what it is part of") {
    HeadlessGame game;
    // The blocker at depth 3 stands before the mill at depth 9, so a click aimed at the mill meets
    // the blocker first.
    const auto world = game.Build(R"({"Camera": {}, "children": [
        {"name": "Blocker", "position": [0, 0, 3], "BoxCollider": {}, "ClickBlocker": {}},
        {"name": "Mill", "position": [0, 0, 9], "BoxCollider": {}}]})");
    const auto taps = world->Find("Mill")->Add<Taps>();
    // The root is the blocker's parent and would count a press that climbed past the blocker.
    const auto tapsOnWorld = world->Add<Taps>();
    game.Click(world->Find("Mill"));
    CHECK(taps->count == 0);
    CHECK(tapsOnWorld->count == 0);
    world->Find("Blocker")->Destroy();
    game.Click(world->Find("Mill"));
    CHECK(taps->count == 1);
}

TEST_CASE("the listener on a root follows, and goes home when it is let go") {
    HeadlessGame game;
    // This listener sits on a child, so the search through the roots must pass it over and find
    // `ears`.
    const auto inner = game.Build(R"({"children": [{"AudioListener": {}}]})")->Child(0);
    const auto ears = game.Build(R"({"AudioListener": {}})");
    const auto camera = game.Build(R"({"position": [1, 2, 3], "AudioListenerSyncPosition": {}})");
    // Longer than one wait of 0.1, so the listener is moved at least once after `Start` has found
    // it.
    game.Seconds(0.15);
    CHECK(ears->Position() == Near({1, 2, 3}));
    CHECK(inner->Position() == Near(Math::zero));

    camera->Get<AudioListenerSyncPosition>()->SetEnabled(false);
    // Long enough for several more rounds: a routine that still ran would have brought the
    // listener back to (1, 2, 3).
    game.Seconds(0.3);
    CHECK(ears->Position() == Near(Math::zero));
}

TEST_CASE("registered nodes are found and switched") {
    HeadlessGame game;
    const auto node = game.Build(R"({"RegistryObjects": {"tag": "Lamps", "objectsForActivate": ["Lamp"]},
                                     "children": [{"name": "Lamp"}]})");
    game.Frames();
    const auto found = The<GameData>().Objects.Get<RegistryObjects>();
    CHECK(found->tag == "Lamps");
    CHECK(found->Transfrom == node);
    found->Active(false);
    CHECK(!node->Find("Lamp")->ActiveSelf());
}

TEST_CASE("linked nodes follow in the frame in which the link's own node goes off") {
    HeadlessGame game;
    // The path starts at the Day node. With `invert`, Moon is off while Day is on, and the other
    // way round.
    const auto root = game.Build(R"({"children": [
        {"name": "Day", "LinkObjectsState": {"objectsToSet": ["../Moon"], "invert": true}}, {"name": "Moon"}]})");
    const auto day = root->Find("Day"), moon = root->Find("Moon");
    game.Frames();
    CHECK(!moon->ActiveSelf());
    day->SetActive(false);
    // No frame passes before this check, whereas switching Day on again is given frames to take
    // effect.
    CHECK(moon->ActiveSelf());
    day->SetActive(true);
    game.Frames();
    CHECK(!moon->ActiveSelf());
}

TEST_CASE("a wait calls back when its time is over, if it has somebody to call") {
    HeadlessGame game;
    bool done = false;
    Launch(Kitvane::Routines::WaitSeconds(1, [&] { done = true; }));
    // An empty callback must get through the end of the wait without being called.
    Launch(Kitvane::Routines::WaitSeconds(1, {}));
    game.Seconds(0.9);
    CHECK(!done);
    // Brings the total to about 1.1 seconds, past the wait of 1; at 0.9 it was still open.
    game.Seconds(0.2);
    CHECK(done);
}
