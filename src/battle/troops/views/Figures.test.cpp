/*
 * Runs the idle poses and the sound components in a headless game, with clips and sounds made up
 * for the test. Time passes only through `Seconds`, and what sounded is read from the recording
 * audio.
 */
#include "engine/animation/Animator.h"
#include "platform/audio/RecordingAudio.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>
#include <set>

TEST_CASE("an idle figure takes one of five poses after each interval, and needs an animator") {
    HeadlessGame game;
    // Four steps make up the interval of 1 exactly, so the changes can be counted.
    game.step = 0.25;
    game.Data("clips/Test.json", R"({"parameters": {"Blend_Idle": 0},
        "clips": {"stand": {}, "shift": {"on": "idle", "length": 0.25}}})");
    const auto animator = game.Build(R"({"Animator": {"clips": "Test"},
        "RandomIdleAnimator": {"animator": ".", "minInterval": 1, "maxInterval": 1}})")
                              ->Get<Animator>();
    int changes = 0;
    std::set<float> poses;
    animator->onStateEnter.Add(game, [&](const std::string& state) {
        changes += state == "shift";
        poses.insert(animator->GetFloat("Blend_Idle"));
    });
    // The odd half second keeps the end of the run away from a change: 60 are over and the next is
    // not yet due.
    game.Seconds(60.5);
    CHECK(changes == 60);
    CHECK(poses == std::set<float>{0, 0.25f, 0.5f, 0.75f, 1});

    game.Build(R"({"RandomIdleAnimator": {}})");
    game.Seconds(10);
    CHECK(TakeErrors("Animator is not assigned.") == 1);
}

TEST_CASE("a node sounds on a message or whenever it is switched on, from its place if asked to") {
    HeadlessGame game;
    game.Data("sounds/instruments/test.json", R"({"tock": [{"release": 0.1}]})");
    game.Data("sounds/items/test.json", R"({"tock": {"parts": [{"instrument": "tock", "notes": "A4"}]}})");
    game.Build(R"({"AudioListener": {}})");
    const auto& played = The<RecordingAudio>().All();
    const auto flat = game.Build(R"({"SoundPlay": {"id": "tock"}})");
    game.Seconds(1);
    // `playOnStart` is off by default, so being built makes no sound.
    CHECK(played.empty());
    flat->SendMessage("Play");
    game.Seconds(1);
    REQUIRE(played.size() == 1);
    CHECK(!played[0].mix.position);

    const auto placed =
        game.Build(R"({"position": [3, 0, 0], "SoundPlayPosition": {"id": "tock", "playOnStart": true}})");
    game.Seconds(1);
    placed->SetActive(false);
    placed->SetActive(true);
    game.Seconds(1);
    // One from the message to the first node, one when the second was built and one when it was
    // switched on again.
    REQUIRE(played.size() == 3);
    CHECK(played[2].mix.position.value().x > 0);
}
