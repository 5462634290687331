/*
 * Tests components that show, hide, fade and animate, on nodes built from JSON in a headless game.
 * Each case builds its node, moves time on by hand and then checks states, counted events or the
 * pose. The expected numbers follow from the lengths and speeds in the JSON, so both must change
 * together.
 */
#include "engine/animation/ClipPlayer.h"
#include "engine/ui/Graphic.h"
#include "foundation/animation/VisibleState.h"
#include "foundation/spare/animation/AnimationEventState.h"
#include "foundation/spare/animation/FadeInOutEffectForUIChild.h"
#include "testing/HeadlessGame.h"

namespace {

// The triggers and event texts must match those that `VisibleStateAnimator` sends and listens for.
constexpr auto panelClips = R"({"clips": {"hidden": {},
    "open": {"on": "Open", "length": 0.5, "events": ["opened"]},
    "close": {"on": "Close", "length": 0.5, "events": ["closed"]}}})";

} // namespace

TEST_CASE("a request to hide waits until the thing is shown") {
    HeadlessGame game;
    game.Data("clips/Test.json", panelClips);
    Ref<Node> node;
    SUBCASE("by clips") {
        node = game.Build(R"({"Animator": {"clips": "Test"}, "VisibleStateAnimator": {}})");
    }
    SUBCASE("by tweens") {
        node = game.Build(
            R"({"VisibleStateTween": {}, "TweenAnimationCustom": {"from": 0, "to": 1, "seconds": 0.5},
            "TweenAnimationCustom#2": {"callEvent": "Hide", "to": 0, "seconds": 0.5}})");
        // These frames let the jump to the hidden pose finish, after which the node is on again,
        // at scale 0.
        game.Frames();
        CHECK((node->ActiveSelf() && node->LocalScale() == Math::zero));
    }
    const auto visible = node->Get<VisibleState>();
    std::string told;
    visible->OnShown.Add(game, [&] { told += "shown "; });
    visible->OnHidden.Add(game, [&] { told += "hidden"; });
    // Both requests come before the next frame, yet hiding has to wait for `Shown`. The two
    // motions of 0.5 s thus follow each other: still showing at 0.4 s, hiding at 0.8 s, over by
    // 1.2 s.
    visible->Show();
    visible->Hide();
    game.Seconds(0.4);
    CHECK(visible->state == Visibility::Showing);
    game.Seconds(0.4);
    CHECK(visible->state == Visibility::Hiding);
    game.Seconds(0.4);
    CHECK(told == "shown hidden");
}

// An empty list of tweens counts as complete, so a single `Update` goes from hidden through
// showing to shown.
TEST_CASE("without tweens it is shown in the same frame") {
    HeadlessGame game;
    const auto visible = game.Build(R"({"VisibleStateTween": {"show": true}})")->Get<VisibleState>();
    game.Frames();
    CHECK(visible->state == Visibility::Shown);
}

TEST_CASE("random clips play at the speed that was set, with pauses") {
    HeadlessGame game;
    game.Data("clips/Test.json", panelClips);
    const auto node = game.Build(
        R"({"ClipPlayer": {"clips": "Test"}, "AnimSpeed": {"speed": 0.5, "set_wrapmode_loop": false},
        "RandomAnimation": {"anims": ["open", "close"], "delayMinMax": 1}})");
    int ends = 0;
    node->Get<ClipPlayer>()->onEvent.Add(game, [&](auto&) { ++ends; });
    // At speed 0.5 a clip of 0.5 s lasts 1 s. With a pause of 1 s to each clip, 6 s hold three
    // rounds, and either clip brings one event.
    game.Seconds(6);
    CHECK(ends == 3);
}

TEST_CASE("a state's relay hears only that state") {
    HeadlessGame game;
    game.Data("clips/Test.json", panelClips);
    const auto node = game.Build(R"({"Animator": {"clips": "Test"}, "AnimationEventState": {"state": "open"},
        "VisibleStateAnimator": {"show": true, "hide": true}})");
    const auto relay = node->Get<AnimationEventState>();
    int entered = 0, frames = 0, left = 0;
    relay->onStateEnter.Add(game, [&] { ++entered; });
    relay->onStateUpdate.Add(game, [&] { ++frames; });
    relay->onStateExit.Add(game, [&] { ++left; });
    game.Seconds(2);
    // The 0.5 s of "open" are 30 frames at 60 a second. "close" plays within the 2 s as well, and
    // must add nothing to the counts.
    CHECK(std::tuple(entered, frames, left) == std::tuple(1, 30, 1));
}

TEST_CASE("a fade passes over changes too small to see") {
    HeadlessGame game;
    const auto node =
        game.Build(R"({"Canvas": {}, "FadeInOutEffectForUIChild": {}, "children": [{"Image": {}}]})");
    game.Frames();
    // 1.0005 is only 0.0005 away from the present alpha and leaves it at 1, whereas 0.998 is 0.002
    // away and is taken over.
    for (const auto& [progress, alpha] : {std::pair(1.0005f, 1.f), {0.998f, 0.998f}}) {
        node->Get<FadeInOutEffectForUIChild>()->progress01 = progress;
        game.Frames();
        CHECK(node->GetInChildren<Graphic>()->color.a == alpha);
    }
}

TEST_CASE("an activator's tween rests while it is off, and begins anew when it is on") {
    HeadlessGame game;
    const auto node = game.Build(R"({"TweenAnimation": {"from": 0, "to": 4, "seconds": 2, "autoplay": false},
        "children": [{"name": "Switch", "TweenActivator": {"tweeen": ".."}}]})");
    game.Seconds(1);
    node->Find("Switch")->SetActive(false);
    game.Seconds(1);
    // The values fit an easing of 1 - (1 - t)²: half of the 2 s gives 4 * 0.75 = 3. The second
    // that passed while the switch was off has added nothing.
    CHECK(node->LocalScale().x == doctest::Approx(3).epsilon(0.02));
    node->Find("Switch")->SetActive(true);
    game.Seconds(0.5);
    // A quarter of the way from a new start gives 4 * 0.4375 = 1.75; a tween that had gone on from
    // 3 would stand higher.
    CHECK(node->LocalScale().x == doctest::Approx(1.75).epsilon(0.04));
}
