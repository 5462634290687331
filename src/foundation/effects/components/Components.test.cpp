/*
 * Checks small components that start, show or strip things on nodes, by building the nodes from
 * JSON and letting a headless game run for a set time. Several of the times fall between two
 * events, so that a count or a state tells which of them have happened.
 */
#include "engine/effects/ParticleSystem.h"
#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "foundation/effects/components/AnimationEventSettings.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

namespace {

constexpr auto camera = R"({"position": [0, 0, -10], "Camera": {}})";

} // namespace

TEST_CASE("particles start part of the way through, or at intervals") {
    HeadlessGame game;
    const auto smoking = game.Build(R"({"ParticleSystem": {"rate": 10, "loop": true, "life": 5},
        "ParticleRewind": {"startTime": 2}})");
    const auto puffing = game.Build(R"({"ParticleSystem": {"autoplay": false, "burst": 1, "life": 9},
        "ParticleIntervalPlay": {"minInterval": 1, "maxInterval": 1}})");
    game.Frames();
    // Rewound to 2 seconds at a rate of 10 makes 20, and with a life of 5 none has died yet.
    CHECK(smoking->Get<ParticleSystem>()->ParticleCount() == 20);
    CHECK(smoking->Get<ParticleSystem>()->IsPlaying());
    game.Seconds(3.5);
    // One burst after each full second gives 3 by 3.5, the first one not at 0; a life of 9 keeps
    // them countable.
    CHECK(puffing->Get<ParticleSystem>()->ParticleCount() == 3);
}

TEST_CASE("a clip's text runs the first effect of that key, and a lost one costs only that call") {
    HeadlessGame game;
    game.Data("clips/Test.json",
              R"({"clips": {"c": {"length": 0.1, "events": ["lost", "unknown", "step"]}}})");
    const auto node = game.Build(R"({"ClipPlayer": {"clips": "Test", "autoplay": true},
        "AnimationEventSettings": {"events": [{"key": "lost", "effect": "C"}, {"key": "step", "effect": "A"},
                                              {"key": "step", "effect": "B"}]},
        "children": [{"name": "A", "from": "effects/Dust"}, {"name": "B", "from": "effects/Dust"},
                     {"name": "C", "from": "effects/Dust"}]})");
    // The reference to C outlives the node, so its event raises an error; the events after it must
    // still be handled.
    node->Find("C")->Destroy();
    game.Seconds(0.2);
    // Two entries have the key "step" and the earlier one wins.
    CHECK(node->Find("A/Pieces")->ActiveSelf());
    CHECK_FALSE(node->Find("B/Pieces")->ActiveSelf());
    CHECK(TakeErrors("has ended") == 1);
}

TEST_CASE("an emitter's effects last their life time, also when it fires again, and end with it at once") {
    HeadlessGame game;
    game.Data("templates/Puff.json", R"({"BoxCollider": {}})");
    const auto node = game.Build(R"({"EffectEmmiter": {"start": true, "effectsRun": ["."]},
        "EffectCompoundSettings": {"lifeTime": 1, "simpleData": [{"objectTemplate": "@Puff"}]}})");
    const auto puffs = [] { return The<Scene>().GetAll<Collider>(Among::All).size(); };
    game.Seconds(0.6);
    // Switching off and on fires the emitter a second time at 0.6.
    node->SetActive(false);
    node->SetActive(true);
    game.Frames();
    CHECK(puffs() == 2);
    // Now at 1.2 the first puff, due to end at 1, is gone, while the second lasts until 1.6.
    game.Seconds(0.6);
    CHECK(puffs() == 1);
    node->Destroy();
    // Checked without another frame, since the puffs must go in the same call.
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
    CHECK((fire->IsEmitting() && node->Find("Press/Pieces")->ActiveSelf()));
    game.FingerTo({5, 5});
    // Leaving stops `over` but does not execute `normal`, so the pieces of Idle stay off.
    CHECK_FALSE((fire->IsEmitting() || node->Find("Idle/Pieces")->ActiveSelf()));
}

TEST_CASE("stripped nodes keep only their notificator") {
    HeadlessGame game;
    const auto node = game.Build(R"({"DisableComponents": {"objects": ["Debris"]},
        "children": [{"name": "Debris", "BoxCollider": {}, "DestroyNotificator": {}, "RandomRotate": {}}]})");
    game.Frames();
    // The collider and `RandomRotate` are gone, which leaves one of three.
    CHECK(node->Find("Debris")->Components().size() == 1);
    CHECK(node->Find("Debris")->Get<DestroyNotificator>());
}

TEST_CASE("a piece of the interface follows its target while that is on") {
    HeadlessGame game;
    game.Build(camera);
    const auto canvas = game.Build(R"({"name": "Canvas", "Canvas": {}})");
    game.Data("templates/Sign.json", R"({"size": 50})");
    const auto node = game.Build(R"({"position": [1, 1, 0],
        "AddObjectToCanvasComponent": {"objectTemplate": "@Sign", "nameCanvas": "Canvas", "target": "."}})");
    game.Frames();
    // The canvas uses screen coordinates, so the sign stands where the camera projects the node.
    CHECK(canvas->Child(0)->Position() ==
          Near({Vec2(Camera::Main()->WorldToScreenPoint({1, 1, 0})), 0}, 0.1f));
    node->SetActive(false);
    CHECK(canvas->ChildCount() == 0);
    node->SetActive(true);
    CHECK(canvas->ChildCount() == 1);
}
