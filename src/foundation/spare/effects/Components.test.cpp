/*
 * Builds small scenes from JSON and checks the effect components in them after a few frames or
 * seconds. The cases cover particle starters, effects run by clips, emitters and buttons, stripped
 * nodes, interface pieces that follow a target, and placement. Many of the numbers are chosen so
 * that a wrong count or a repeated step shows up in the check.
 */
#include "engine/effects/ParticleSystem.h"
#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "foundation/spare/effects/AnimationEventSettings.h"
#include "foundation/spare/effects/Placement.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

namespace {

// Shared by the cases that press something in the world or project a point to the screen.
constexpr auto camera = R"({"position": [0, 0, -10], "Camera": {}})";

} // namespace

TEST_CASE("particles start part of the way through, or at intervals") {
    HeadlessGame game;
    const auto smoking = game.Build(R"({"ParticleSystem": {"rate": 10, "loop": true, "life": 5},
        "ParticleRewind": {"startTime": 2}})");
    const auto puffing = game.Build(R"({"ParticleSystem": {"autoplay": false, "burst": 1, "life": 9},
        "ParticleIntervalPlay": {"minInterval": 1, "maxInterval": 1}})");
    game.Frames();
    // Two seconds at 10 particles a second make 20, and a life of 5 seconds keeps them all.
    CHECK(smoking->Get<ParticleSystem>()->ParticleCount() == 20);
    CHECK(smoking->Get<ParticleSystem>()->IsPlaying());
    game.Seconds(3.5);
    // Equal limits fix the wait at one second, so by 3.5 seconds there have been three bursts of
    // one. The life of 9 seconds means none has died yet.
    CHECK(puffing->Get<ParticleSystem>()->ParticleCount() == 3);
}

TEST_CASE("a clip's text runs the first effect of that key, and a lost one costs only that call") {
    HeadlessGame game;
    game.Data("clips/Test.json",
              R"({"clips": {"c": {"length": 0.1, "events": ["lost", "unknown", "step"]}}})");
    // The clip reports three texts: "lost" leads to C, "unknown" has no entry, and "step" has two
    // entries, of which A comes first.
    const auto node = game.Build(R"({"ClipPlayer": {"clips": "Test", "autoplay": true},
        "AnimationEventSettings": {"events": [{"key": "lost", "effect": "C"}, {"key": "step", "effect": "A"},
                                              {"key": "step", "effect": "B"}]},
        "children": [{"name": "A", "from": "effects/Dust"}, {"name": "B", "from": "effects/Dust"},
                     {"name": "C", "from": "effects/Dust"}]})");
    // C ends before the clip reports anything, so its entry points to a node that is gone. That
    // call leaves one error, and "step" still runs after it.
    node->Find("C")->Destroy();
    game.Seconds(0.2);
    CHECK(node->Find("A/Pieces")->ActiveSelf());
    CHECK_FALSE(node->Find("B/Pieces")->ActiveSelf());
    CHECK(TakeErrors("has ended") == 1);
}

TEST_CASE("an emitter's effects last their life time, also when it fires again, and end with it at once") {
    HeadlessGame game;
    game.Data("templates/Puff.json", R"({"BoxCollider": {}})");
    // The path "." names the node itself, which carries both the emitter and the settings it runs.
    const auto node = game.Build(R"({"EffectEmmiter": {"start": true, "effectsRun": ["."]},
        "EffectCompoundSettings": {"lifeTime": 1, "simpleData": [{"objectTemplate": "@Puff"}]}})");
    const auto puffs = [] { return The<Scene>().GetAll<Collider>(Among::All).size(); };
    game.Seconds(0.6);
    node->SetActive(false);
    // Switching the node on again fires a second effect while the first is 0.6 seconds old, hence
    // two puffs.
    node->SetActive(true);
    game.Frames();
    CHECK(puffs() == 2);
    game.Seconds(0.6);
    // At 1.2 seconds the first has passed its life time of 1, while the second is only 0.6 seconds
    // old.
    CHECK(puffs() == 1);
    node->Destroy();
    // Checked without another frame, because the effects must end together with the node.
    CHECK(puffs() == 0);
}

TEST_CASE("a button in the world answers a press with its effect") {
    HeadlessGame game;
    game.Build(camera);
    const auto node = game.Build(R"({"BoxCollider": {},
        "Effects::Button": {"normal": "Idle", "over": "Over", "press": "Press", "disable": "Idle"},
        "children": [{"name": "Idle", "from": "effects/Dust"}, {"name": "Over", "from": "effects/Fire"},
                     {"name": "Press", "from": "effects/Dust"}]})");
    game.Frames();
    game.FingerDown(node);
    const auto fire = node->Find("Over")->GetInChildren<ParticleSystem>();
    // Putting the finger down on the button counts as being over it and as pressing it, so both
    // effects run.
    CHECK((fire->IsEmitting() && node->Find("Press/Pieces")->ActiveSelf()));
    game.FingerTo({5, 5});
    // Moving the finger away puts out the fire but does not bring up the idle effect.
    CHECK_FALSE((fire->IsEmitting() || node->Find("Idle/Pieces")->ActiveSelf()));
}

TEST_CASE("stripped nodes keep only their notificator") {
    HeadlessGame game;
    const auto node = game.Build(R"({"DisableComponents": {"objects": ["Debris"]},
        "children": [{"name": "Debris", "BoxCollider": {}, "DestroyNotificator": {}, "RandomRotate": {}}]})");
    game.Frames();
    // The collider and the RandomRotate are gone; the one component left is the notificator.
    CHECK(node->Find("Debris")->Components().size() == 1);
    CHECK(node->Find("Debris")->Get<DestroyNotificator>());
}

TEST_CASE("a piece of the interface follows its target while that is on") {
    HeadlessGame game;
    game.Build(camera);
    const auto canvas = game.Build(R"({"name": "Canvas", "Canvas": {}})");
    game.Data("templates/Sign.json", R"({"size": 50})");
    // The target "." is the node itself, so the sign must appear where the point (1, 1, 0) falls
    // on the screen.
    const auto node = game.Build(R"({"position": [1, 1, 0],
        "AddObjectToCanvasComponent": {"objectTemplate": "@Sign", "nameCanvas": "Canvas", "target": "."}})");
    game.Frames();
    CHECK(canvas->Child(0)->Position() ==
          Near({Vec2(Camera::Main()->WorldToScreenPoint({1, 1, 0})), 0}, 0.1f));
    node->SetActive(false);
    // The copy goes at once on disabling, and enabling makes exactly one new one.
    CHECK(canvas->ChildCount() == 0);
    node->SetActive(true);
    CHECK(canvas->ChildCount() == 1);
}

TEST_CASE("copies are scattered and turned once, each its own way and within the limits") {
    HeadlessGame game;
    std::vector<Ref<Node>> copies;
    for (int i = 0; i < 20; ++i)
        copies.push_back(game.Build(R"({"position": [10, 5, 0], "rotation": [90, 0, 0],
            "RandomLocalPosition": {"minOffset": [-1, 0, 2], "maxOffset": [1, 0, 3]},
            "RandomRotate": {"axis": [0, 1, 0], "maxAngle": 40}})"));
    // With ten frames, an offset or turn applied in each frame would drift past the limits below.
    game.Frames(10);
    for (const auto& copy : copies) {
        const Vec3 place = copy->Position();
        // The offset is not turned by the copy's own rotation: x is 10 plus -1 to 1, y stays 5,
        // and z is 0 plus 2 to 3.
        CHECK((place.x >= 9 && place.x <= 11 && place.y == 5 && place.z >= 2 && place.z <= 3));
        // The turn is about the copy's own y axis, which the starting rotation has laid forward.
        // So Up stays put and only Right swings, by 40 degrees at most.
        CHECK(copy->Up() == Near(Math::forward));
        CHECK(Math::Angle(copy->Right(), Math::right) <= 40);
    }
    CHECK(copies[0]->Position() != Near(copies[1]->Position()));
    CHECK(copies[0]->Right() != Near(copies[1]->Right()));
}

TEST_CASE("a relative position counts from the start, and does not add up") {
    HeadlessGame game;
    const auto node =
        game.Build(R"({"position": [1, 0, 0], "RelativePosition": {"relativePos": [0, 2, 0]}})");
    game.Frames(3);
    // After three frames y is 2, not 6.
    CHECK(node->Position() == Near({1, 2, 0}));
    node->Get<RelativePosition>()->relativePos = {0, 0, 3};
    game.Frames();
    // The new offset replaces the old one and is again counted from (1, 0, 0), so y returns to 0.
    CHECK(node->Position() == Near({1, 0, 3}));
}
