/*
 * Steps a headless game through fixed spans of time and checks what tweens, curves and easings
 * have done by then. Tweens only move when `game.Seconds` or `game.Frames` runs, so each expected
 * number follows from the time stepped so far. Unless a case sets another easing, that number
 * includes the quadratic ease-out, which is 0.75 of the way at half time.
 */
#include "engine/tweens/Curve.h"
#include "engine/tweens/TweenAnimation.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

using doctest::Approx;

TEST_CASE("easings keep their ends and bend the right way") {
    // Casts each number up to `BounceInOut` to an `Ease`, so an easing declared after that one
    // would go unchecked.
    for (int i = 0; i <= static_cast<int>(Ease::BounceInOut); ++i) {
        const Easing easing(static_cast<Ease>(i));
        CAPTURE(EnumName(easing.ease));
        CHECK(easing(0.002f) == Approx(0).epsilon(0.03));
        // `Step` stays at 0 until the very end, so just before it the value is still 0.
        CHECK(easing(0.998f) == Approx(easing.ease == Ease::Step ? 0 : 1).epsilon(0.03));
        if (EnumName(easing.ease).ends_with("InOut"))
            CHECK(easing(0.5f) == Approx(0.5));
    }
    CHECK(Easing(Ease::Linear)(0.3f) == Approx(0.3));
    CHECK(Easing(Ease::QuadOut)(0.5f) == Approx(0.75));
    // The number after the name is the overshoot: 0.25 * (1.2 - 1.4) = -0.05, so the value first
    // dips below its start.
    CHECK(FromJson<Easing>(R"("back-in 1.4")").value()(0.5f) == Approx(0.25 * (2.4 * 0.5 - 1.4)));
}

TEST_CASE("a curve goes through its keys and keeps its ends") {
    // A key's easing shapes the stretch that leads to it: at 1.5, halfway from 3 to 7, quad-in
    // gives 3 + 4 * 0.25 = 4. Of the two keys at time 2 the later one counts from 2 on.
    const auto curve = FromJson<Curve>(R"([[0, 1], [1, 3], [2, 7, "quad-in"], [2, 0]])").value();
    for (const auto& [time, value] : {std::pair(-1.f, 1.f), {0.5, 2}, {1, 3}, {1.5, 4}, {2, 0}, {9, 0}})
        CHECK(curve.Evaluate(time) == Approx(value));
    CHECK(FromJson<Curve>(ToJson(curve))->Evaluate(1.5f) == Approx(4));
    // Keys whose times run backwards are refused.
    CHECK_FALSE(FromJson<Curve>("[[1, 0], [0, 1]]"));
}

TEST_CASE("a tween starts from where the node is after the delay, and reports its end once") {
    HeadlessGame game;
    const auto node = Node::Create("Coin");
    int ends = 0;
    const auto tween =
        Tween::MoveLocal(node, Axis::X, 20, 1).Delay(0.5f).Snapping().OnComplete(game, [&] { ++ends; });
    // Set after the tween is made but within its delay, so 9 and not 0 is the start.
    node->SetLocalPosition({9, 0.5f, 0});
    game.Seconds(1);
    // Half a second is delay and half is movement: 9 + 11 * 0.75 = 17.25, snapped to 17. The 0.5
    // in y stays unrounded because only x is written.
    CHECK(node->LocalPosition() == Near({17, 0.5f, 0}));
    CHECK(tween.IsPlaying());

    SUBCASE("by itself") {
        game.Seconds(0.5);
    }
    SUBCASE("completed") {
        tween.Complete();
    }
    SUBCASE("killed with all of the node") {
        Tween::KillAllOf(*node, true);
    }
    CHECK(node->LocalPosition().x == 20);
    CHECK_FALSE(tween.IsActive());
    // The tween is over in every subcase, so neither this call nor more time may report a second
    // end.
    tween.Complete();
    game.Seconds(1);
    CHECK(ends == 1);
}

TEST_CASE("a tween that is killed or loses an owner reports nothing") {
    HeadlessGame game;
    const auto node = Node::Create("Coin"), listener = Node::Create("Purse");
    bool reported = false;
    const auto tween = Tween::Scale(node, Math::zero, 1).OnComplete(*listener, [&] { reported = true; });
    game.Frames(5);
    SUBCASE("killed") {
        tween.Kill();
    }
    SUBCASE("node") {
        node->Destroy();
    }
    // Here the tween itself lives on, as its owner is the node; only the callback is dropped.
    SUBCASE("listener") {
        listener->Destroy();
    }
    game.Seconds(2);
    CHECK_FALSE(reported);
}

TEST_CASE("tweens follow their clock, their time scale and their loops") {
    HeadlessGame game;
    float value = 0;
    const auto tween = Tween::Value(game, 0.f, 8.f, 1, [&](float now) { value = now; }).Eased(Ease::Linear);
    The<Clock>().timeScale = 0;
    game.Seconds(1);
    CHECK(value == 0);
    tween.Unscaled().TimeScale(2.5f).Loops(2, true).Kept();
    game.Seconds(0.5);
    // 0.5 s at 2.5 times the speed is 1.25 rounds. The second round runs backwards, so a quarter
    // into it the value is 8 * 0.75 = 6.
    CHECK(value == Approx(6));
    tween.Pause();
    game.Seconds(1);
    CHECK(value == Approx(6));
    tween.Restart();
    game.Seconds(0.1);
    CHECK(value == Approx(2));
    game.Seconds(1);
    // An even number of yoyo rounds ends at the start value, hence 0; being kept, the tween is
    // complete and still active.
    CHECK((tween.IsComplete() && tween.IsActive() && value == 0));
}

TEST_CASE("a sequence plays its parts in turn, in every loop") {
    HeadlessGame game;
    const auto node = Node::Create("Token");
    std::string calls;
    // One loop lasts 2.5 s: the first move with the scaling beside it, an empty tween of 0.5 s as
    // a gap, then the second move from 1.5 s on. The checks fall halfway through each move.
    const auto sequence = Tween::Sequence(game)
                              .AppendCall([&] { calls += "<"; })
                              .Append(Tween::Move(node, {4, 0, 0}, 1))
                              .Join(Tween::Scale(node, Vec3(2), 0.5f))
                              .Append(Tween::Value(game, 0, 0, 0.5f, [](int) {}))
                              .Append(Tween::Move(node, {4, 4, 0}, 1))
                              .AppendCall([&] { calls += ">"; })
                              .Loops(2);
    for (int loop = 0; loop < 2; ++loop) {
        game.Seconds(0.5);
        // Holds in the second loop too, because the rewound move starts again from the position it
        // first read.
        CHECK(node->Position() == Near({3, 0, 0}));
        CHECK(node->LocalScale() == Near(Vec3(2)));
        game.Seconds(1.5);
        CHECK(node->Position() == Near({4, 3, 0}));
        game.Seconds(0.5);
    }
    CHECK(calls == "<><>");
    CHECK_FALSE(sequence.IsActive());
}

TEST_CASE("punches and shakes come back to the rest, also when they overlap") {
    HeadlessGame game;
    const auto node = Node::Create("Icon");
    for (int i = 0; i < 3; ++i) {
        Tween::PunchScale(node, Vec3(0.2f), 0.2f, 1, 0.1f);
        Tween::ShakePosition(node, 0.5f, {});
        game.Seconds(0.1);
        // Every punch is halfway through when the next one starts. If the earlier one were not
        // completed first, the second would count from about 1.2 and peak near 1.4.
        CHECK(node->LocalScale() == Near(Vec3(1.2f)));
        CHECK(glm::length(node->Position()) > 0.5f);
    }
    game.Seconds(1);
    CHECK(node->LocalScale() == Math::one);
    CHECK(node->Position() == Math::zero);
}

TEST_CASE("a template's tween waits at its start and can be played again") {
    HeadlessGame game;
    const auto node = game.Build(R"({"position": [1, 2, 3],
        "TweenAnimation": {"field": ".position.y", "from": -10, "relative": true, "delay": 1}})");
    const auto animation = node->Get<TweenAnimation>();
    // During the delay the node already stands at its start, 2 - 10 = -8.
    CHECK(node->Position() == Near({1, -8, 3}));
    game.Seconds(2);
    CHECK(animation->IsComplete());
    CHECK(node->Position() == Near({1, 2, 3}));
    animation->Restart(false);
    game.Seconds(0.5);
    // Without the delay, half a second covers 0.75 of the 10 units: -8 + 7.5 = -0.5.
    CHECK(node->Position() == Near({1, -0.5f, 3}));
}

TEST_CASE("a tween may be completed from its own setter") {
    HeadlessGame game;
    // With 0.5 the setter ends the tween on the way; with 1 it asks for the end while the end is
    // being shown. Both must report once.
    for (const float from : {0.5f, 1.f}) {
        int ends = 0;
        Tween tween;
        tween = Tween::Value(game, 0.f, 1.f, 1,
                             [&](float value) {
                                 if (value >= from)
                                     tween.Complete();
                             })
                    .Kept()
                    .OnComplete(game, [&] { ++ends; });
        game.Seconds(2);
        CHECK(ends == 1);
    }
}
