/*
 * Tests `ClipPlayer` and `Animator` from their JSON to the values that reach nodes and components.
 * `Stage` stores the clips under the name "Test", builds a small tree that uses them and keeps
 * references to its parts. A case then starts a clip or sets parameters, lets a number of seconds
 * pass and checks poses, event texts or states. Expected numbers start from the arm's rest:
 * position (1, 2, 3), a quarter turn about y and scale 2.
 */
#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/data/DataFolder.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

using doctest::Approx;

namespace {

// Offers a number and a colour to animate, and collects event texts in order, with a space after
// each.
struct TestLamp : Component, ClipListener {
    float glow = 0;
    Color color;
    std::string heard;

    void Fields(FieldVisitor& v) override;
    void CallEvent(const std::string& text) override { heard += text + " "; }
};
COMPONENT(TestLamp, glow, color)

template <class Host> struct Stage : HeadlessGame {
    Ref<Node> node, arm;
    Ref<Host> host;
    Ref<TestLamp> lamp;

    // The clips must be stored before the tree is built, since the host names them. Faulty clips
    // make this constructor throw, which the last case relies on.
    explicit Stage(const std::string& clips) {
        Data("clips/Test.json", clips);
        node = Build(R"({"TestLamp": {}, ")" + TypeName(typeid(Host)) + R"(": {"clips": "Test"}, "children": [
            {"name": "Arm", "position": [1, 2, 3], "rotation": [0, 90, 0], "scale": 2}, {"name": "Leg"}]})");
        arm = node->Find("Arm");
        host = node->Get<Host>();
        lamp = node->Get<TestLamp>();
    }
};

// "idle" is the state it starts in. "walk" adds 4 to x after a fade and runs at the speed of
// "Pace"; "attack" is set off by a trigger and returns to "idle"; "hurt" takes its time from
// "Health" and, having no "from", can follow any state.
constexpr auto soldier = R"({"parameters": {"Walk": false, "Pace": 1, "Health": 1},
    "clips": {
        "idle": {},
        "walk": {"loop": true, "speedBy": "Pace", "fade": 0.5, "length": 1, "tracks": {"+Arm.position.x": 4}},
        "attack": {"on": "Attack", "then": "idle", "length": 0.5, "events": ["done"], "tracks": {"Arm.scale": 3}},
        "hurt": {"timeBy": "Health", "tracks": {".glow": [[0, 10], [1, 0]]}}},
    "transitions": [{"from": "idle", "to": "walk", "when": "Walk, Pace > 0"},
                    {"from": "walk", "to": "idle", "when": "!Walk", "exit": 1},
                    {"to": "hurt", "when": "Health <= 0.5"}]})";

} // namespace

TEST_CASE("a clip moves nodes and fields, from the rest or not") {
    Stage<ClipPlayer> stage(R"({"clips": {"wave": {"tracks": {
        "+Arm.position": [[0, 0], [1, [2, 0, 0]]], "+Arm.scale.y": [[0, 1], [1, 3]],
        "+Arm.rotation.x": [[0, 0], [1, 180]], "Leg.active": [[0, true], [0.75, false]],
        ".glow": [[0, 0], [1, 8, "quad-in"]], "TestLamp.color": [[0, "#000000"], [1, "#FF0000"]]}}}})");
    CHECK(stage.host->Play());
    stage.Seconds(0.5);
    // Halfway, the "+" track adds 1 to the resting x of 1.
    CHECK(stage.arm->LocalPosition() == Near({2, 2, 3}));
    // For scales "+" multiplies: the factor is 2 halfway from 1 to 3, and the resting 2 becomes 4.
    CHECK(stage.arm->LocalScale() == Near({2, 4, 2}));
    // The added 90 degrees about x act before the resting turn about y: up goes to z first, and
    // from there to the right.
    CHECK(stage.arm->Up() == Near(Math::right));
    // Eased by "quad-in": 8 times 0.5 squared.
    CHECK(stage.lamp->glow == Approx(2));
    CHECK(stage.lamp->color.r == Approx(0.5));
    CHECK(stage.node->Find("Leg")->ActiveSelf());

    // A position set from outside during the clip becomes the new rest, so the end is 10 + 2.
    stage.arm->SetLocalPosition({10, 0, 0});
    stage.Seconds(0.5);
    CHECK(stage.arm->LocalPosition() == Near({12, 0, 0}));
    CHECK_FALSE(stage.node->Find("Leg")->ActiveSelf());
    CHECK_FALSE(stage.host->IsPlaying());
}

// Both hosts double the same resting scale of 2, and the result must stay at 4. If one took the
// other's pose for the rest, the arm would grow from frame to frame.
TEST_CASE("two players on one field do not drive it away") {
    Stage<ClipPlayer> stage(
        R"({"clips": {"big": {"loop": true, "length": 1, "tracks": {"+Arm.scale": 2}}}})");
    const auto second = stage.node->Add<Animator>();
    second->clips = "Test";
    stage.host->Play();
    stage.Seconds(1);
    CHECK(stage.arm->LocalScale() == Near(Vec3(4)));
}

TEST_CASE("children follow each other, and all arrive") {
    Stage<ClipPlayer> stage(R"({"clips": {"rise": {"length": 1.5, "stagger": 0.4,
        "tracks": {"*.position.y": [[0, 0], [1, 10]]}}}})");
    const auto late = Node::Create("Late", stage.node);
    stage.host->Play();
    stage.Seconds(1);
    // The second child starts 0.4 seconds late and is 0.6 of the way up.
    CHECK(stage.node->Find("Leg")->Position().y == Approx(6));
    // The third child would start at 0.8 and stand at 2, but its delay is held to 0.5, the clip's
    // 1.5 less the track's 1. So it arrives just as the clip ends.
    CHECK(late->Position().y == Approx(5));
    stage.Seconds(0.5);
    CHECK(late->Position().y == 10);
}

// doctest runs the case anew for each subcase, and each changes the state before `Play`. "z" has
// no time and comes at the end of the clip.
TEST_CASE("texts come once each, in the order they are passed, also when nothing is posed") {
    Stage<ClipPlayer> stage(R"({"cosmetic": true, "clips": {"c": {"events": [[0, "a"], [0.5, "b"], "z"],
        "tracks": {".glow": [[0, 1], [1, 2]]}}}})");
    auto& state = stage.host->State("c");
    std::string expected = "a b z ";
    SUBCASE("forwards") {}
    SUBCASE("backwards") {
        state.speed = -1;
        expected = "z b a ";
    }
    SUBCASE("round a loop") {
        state.loop = true;
        // 2.25 seconds are two full rounds of one second and the start of a third.
        expected = "a b z a b z a ";
    }
    SUBCASE("in one long frame") {
        state.loop = true;
        // A single frame spans all the rounds, and no text may be dropped or change its place.
        stage.step = 2.25;
        expected = "a b z a b z a ";
    }
    stage.host->Play("c");
    stage.Seconds(2.25);
    CHECK(stage.lamp->heard == expected);
    // The clips are cosmetic and nothing is drawn, so the track never touches the lamp.
    CHECK(stage.lamp->glow == 0);
}

TEST_CASE("a clip stops those of its layer, and its text may destroy the node") {
    Stage<ClipPlayer> stage(
        R"({"clips": {"a": {"length": 1}, "b": {"length": 1, "events": ["closed", "more"]},
        "over": {"length": 9, "layer": 1}}})");
    for (const auto* name : {"a", "over", "b"})
        stage.host->Play(name);
    // "b" shares layer 0 with "a" and stops it, while "over" on layer 1 plays on until
    // `Stopping::All`.
    CHECK((!stage.host->IsPlaying("a") && stage.host->IsPlaying("over")));
    stage.host->Play("b", ClipPlayer::Stopping::All);
    CHECK_FALSE(stage.host->IsPlaying("over"));

    // Both texts fall at the end of the clip. The first destroys the node, so the second must not
    // be heard.
    int texts = 0;
    stage.host->onEvent.Add(stage, [&](auto&) {
        ++texts;
        stage.node->Destroy();
    });
    stage.Seconds(2);
    CHECK(texts == 1);
}

TEST_CASE("a trigger plays its state once, and the pose goes back to rest") {
    Stage<Animator> stage(soldier);
    std::string path;
    stage.host->onStateEnter.Add(stage, [&](auto& state) { path += "+" + state; });
    stage.host->onStateExit.Add(stage, [&](auto& state) { path += "-" + state; });
    stage.host->SetTrigger("Attack");
    stage.Seconds(0.5);
    // Without a "+" the track sets the scale itself, so 3 replaces the resting 2.
    CHECK(stage.arm->LocalScale() == Vec3(3));
    CHECK(stage.lamp->heard == "done ");
    CHECK(stage.host->StateProgress() >= 1);
    stage.Seconds(1);
    CHECK(stage.arm->LocalScale() == Vec3(2));
    // A state is left before the next is entered, and the trigger is used up by one attack.
    CHECK(path == "+idle-idle+attack-attack+idle");
}

TEST_CASE("an animator fades, waits for an exit, follows its values and forgets them") {
    Stage<Animator> stage(soldier);
    stage.host->SetBool("Walk", true);
    stage.host->SetFloat("Pace", 0.5f);
    stage.Seconds(0.25);
    CHECK(stage.host->IsInTransition());
    // Half of the 0.5 second fade has passed, so half of the 4 is added to the resting 1.
    CHECK(stage.arm->LocalPosition().x == Approx(3));
    stage.host->SetBool("Walk", false);
    // At half pace one round of the clip takes 2 seconds. "exit" holds the change back until the
    // round is over, so "walk" still plays at 1.75 and "idle" at 2.25.
    stage.Seconds(1.5);
    CHECK(stage.host->StateName() == "walk");
    stage.Seconds(0.5);
    CHECK(stage.host->StateName() == "idle");

    stage.host->SetFloat("Health", 0.25f);
    stage.Frames();
    // "Health" is the time in the clip: a quarter of the way from 10 to 0 is 7.5.
    CHECK(stage.lamp->glow == Approx(7.5));
    // Takes effect without another frame: the pose, the parameters and the state are all back at
    // their start.
    stage.host->Reset();
    CHECK(
        (stage.lamp->glow == 0 && stage.host->GetFloat("Health") == 1 && stage.host->StateName() == "idle"));
}

TEST_CASE("a file of clips can change another") {
    HeadlessGame game;
    game.Data("clips/Soldier.json", soldier);
    // This tree has no arm, so the tracks taken over from "Soldier" would lead nowhere if "Arm"
    // were not optional.
    game.Data("clips/Archer.json",
              R"({"from": "Soldier", "optional": ["Arm"], "clips": {"attack": {"length": 2}}})");
    const auto animator = game.Build(R"({"TestLamp": {}, "Animator": {"clips": "Archer"}})")->Get<Animator>();
    animator->SetTrigger("Attack");
    // The attack now lasts 2 seconds and not 0.5, while "walk" keeps the length it was given in
    // the other file.
    game.Seconds(1.9);
    CHECK(animator->StateName() == "attack");
    CHECK(animator->ClipLength("walk") == 1);
}

TEST_CASE("faults in clips are named") {
    // Each pair holds a faulty file and a piece of the message that must name the fault. In
    // "a..scale" the clip "a" is followed by the track ".scale", hence the two points.
    const std::pair<const char*, const char*> faults[] = {
        {R"({"clips": {"a": {"tracks": {"Wing.scale": 1}}}})",
         "\"Wing.scale\" of the clips \"Test\" leads nowhere"},
        {R"({"clips": {"a": {"tracks": {".shine": 1}}}})", "leads nowhere"},
        {R"({"clips": {"a": {"tracks": {".scale": [[0, 1, "wobbly"]]}}}})", "Test.json:1: clips.a..scale"},
        {R"({"clips": {"a": {"length": 1, "events": [[2, "late"]]}}})", "within the clip"},
        {R"({"clips": {"a": {"then": "b"}}})", "no clip \"b\""},
        {R"({"clips": {"a": {}}, "transitions": [{"to": "a", "when": "Wlak"}]})", "no parameter \"Wlak\""},
        {R"({"from": "Test"})", "need themselves"}};
    for (const auto& fault : faults)
        CHECK_THROWS_WITH_AS(Stage<Animator>{fault.first}, doctest::Contains(fault.second), DataError);
}
