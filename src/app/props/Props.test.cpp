/*
 * Builds small nodes from JSON in a headless game, lets a set time pass and checks what their
 * components did. The cases cover a counting label, names of detail levels, props that follow and
 * scroll, a stain that dissolves, and particle systems. The last case shares one opening among its
 * subcases: doctest runs it afresh for each, so they do not affect one another.
 */
#include "app/spare/props/LODManager.h"
#include "engine/text/Wording.h"
#include "foundation/effects/pooling/PoolParticleSystems.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

TEST_CASE("a percentage counts up after its delay and then stands, also beyond a hundred") {
    HeadlessGame game;
    const auto label =
        game.Build(R"({"Label": {"literal": "-"}, "TweenText": {"from": 90, "to": 120}})")->Get<Wording>();
    game.Seconds(0.45);
    // The delay is not over yet, so the literal still stands.
    CHECK(label->Text() == "-");
    game.Seconds(0.35);
    // At 0.8 seconds the count is somewhere from 100 to 109, on its way from 90 to 120.
    CHECK(label->Text().starts_with("10"));
    for (int i = 0; i < 3; ++i) {
        game.Seconds(0.5);
        // Looked at three times, up to 2.3 seconds, to show that the end value neither moves on
        // nor is cut to 100.
        CHECK(label->Text() == "120%");
    }
}

TEST_CASE("names of levels of detail") {
    for (const auto* name : {"Oak_LOD1", "Gate_CLOSED", "Old_Oak_LOD"})
        CHECK(LODManager::IsMeshLOD(name));
    // In turn: an incomplete suffix, no underscore before it, more text after it, and no name at
    // all.
    for (const auto* name : {"Oak_LO", "LOD1", "Oak_LOD1_old", ""})
        CHECK(!LODManager::IsMeshLOD(name));
    CHECK((LODManager::IsMeshLOD0("Oak_LOD0") && LODManager::IsMeshLOD1("Oak_LOD1")));
    CHECK((LODManager::IsMeshLOD2("Oak_LOD2") && LODManager::IsMeshLOD3("Oak_LOD3")));
    // The level must match to the end of the name; "_LOD1" is only the beginning of "_LOD10".
    CHECK(!LODManager::IsMeshLOD1("Oak_LOD10"));
    // Only the part from the last underscore goes, so the one inside "Old_Oak" stays.
    CHECK(LODManager::GetNameObject("Old_Oak_LOD1") == "Old_Oak");
    CHECK(LODManager::GetNameObject("Oak_") == "Oak");

    HeadlessGame game;
    const auto oak = game.Build(
        R"({"children": [{"name": "Stump", "MeshRenderer": {}}, {"name": "Oak_LOD1", "MeshRenderer": {}}]})");
    // No child is called LOD0, so the LOD1 mesh is taken, and not the stump, although that comes
    // first.
    CHECK(LODManager::GetMeshLOD0(*oak)->GetNode().name == "Oak_LOD1");
}

TEST_CASE("props follow, face the camera, scroll and lose their suffix") {
    HeadlessGame game;
    const auto camera = game.Build(R"({"position": [10, 1, 0], "Camera": {}})");
    // The longer delimiter is needed because the name ends in a bracket followed by a quote, which
    // would close a plain raw string.
    const auto root = game.Build(R"json({"children": [{"name": "Cart"},
        {"name": "Sign(Clone)(Clone)", "position": [0, 1, 0], "MeshRenderer": {"offset": [1, 0]}, "RemoveStringFromName": {},
         "KeepRelativePosition": {"targetObject": "../Cart"}, "CameraFacingBillboardUpAxis": {},
         "OffsetMaterial": {"mat": ".", "speed": [0.5, -1]}}]})json");
    // Lets the components start while the cart is still at the origin, so the distance kept is (0,
    // 1, 0).
    game.Frames();
    root->Find("Cart")->SetPosition({10, 0, 5});
    game.Frames(59);

    // Found under this name only if both "(Clone)" endings were removed.
    const auto sign = root->Find("Sign");
    CHECK(sign->Position() == Near({10, 1, 5}));
    // The camera stands at (10, 1, 0), five units away along negative z.
    CHECK(sign->Forward() == Near({0, 0, -1}));
    // The 1 + 59 frames make one second of scrolling: 1 + 0.5 = 1.5 and 0 - 1 = -1.
    CHECK(sign->Get<MeshRenderer>()->material.offset == Near({1.5f, -1, 0}));
}

TEST_CASE("a stain grows in, waits, dissolves and goes") {
    HeadlessGame game;
    const auto stain = game.Build(
        R"({"scale": 2, "MeshRenderer": {}, "RandomMaterialHide": {"materials": [{"texture": "glow"}]}})");
    const auto renderer = stain->Get<MeshRenderer>();
    game.Seconds(0.5);
    // Half grown: 1 of the scale of 2 that the node was built with.
    CHECK(stain->LocalScale() == Near(Math::one, 0.1f));
    CHECK(renderer->material.texture == "glow");
    game.Seconds(3);
    CHECK(stain->LocalScale() == Near(Vec3(2)));
    CHECK(renderer->material.cutoff == doctest::Approx(0.25).epsilon(0.03));
    game.Seconds(0.6);
    // The node is destroyed by now, at 4.1 seconds, which empties the reference.
    CHECK(!stain);

    game.Build(R"({"RandomMaterialHide": {}})");
    game.Build(R"({"MeshRenderer": {}, "RandomMaterialHide": {}})");
    game.Frames();
    CHECK(TakeErrors("MeshRenderer not found") == 1);
    // The first node lacks materials too, yet the count is 1: a missing renderer is reported
    // alone.
    CHECK(TakeErrors("Materials list is empty") == 1);
}

TEST_CASE("the systems below a node play again with it") {
    HeadlessGame game;
    // With autoplay off, the system does not start by itself; ChildParticleSystems has to do it.
    const auto node = game.Build(R"({"ChildParticleSystems": {},
        "children": [{"from": "effects/pieces/Sparks", "ParticleSystem": {"autoplay": false}}]})");
    game.Frames();
    node->SetActive(false);
    node->SetActive(true);
    game.Frames();
    CHECK(node->GetInChildren<ParticleSystem>()->IsPlaying());
}

TEST_CASE("proxies share one particle system") {
    HeadlessGame game;
    const auto makeProxy = [&] {
        const auto node =
            game.Build(R"({"ProxyParticleSystem": {"particleTemplate": "@effects/pieces/Sparks"}})");
        game.Frames(2);
        return node;
    };
    const auto first = makeProxy();
    const auto system = first->GetInChildren<ParticleSystem>();
    REQUIRE(system->IsPlaying());

    SUBCASE("once it has played out") {
        game.Seconds(2);
        CHECK(system->GetNode().Parent()->name == "RootPool");
        // The second proxy gets the very same system back from the pool, not a new one.
        CHECK(makeProxy()->GetInChildren<ParticleSystem>() == system);
        CHECK(system->IsPlaying());
    }
    SUBCASE("a frame after its proxy went off, and it shows nothing while it waits") {
        first->SetActive(false);
        // The return to the pool does not happen within SetActive, so frames must pass before the
        // check.
        game.Frames(2);
        CHECK(system->GetNode().Parent()->name == "RootPool");
        CHECK(!system->IsPlaying());
    }
    SUBCASE("but not when that came on again at once") {
        first->SetActive(false);
        first->SetActive(true);
        game.Frames(2);
        // Switched on again before a frame passed, the proxy keeps its system.
        CHECK(system->GetNode().Parent() == first);
        CHECK(system->IsPlaying());
    }
    SUBCASE("unless the pool was torn down") {
        PoolParticleSystems::Destroy();
        game.Seconds(2);
        // Without the pool, the system is gone after it has played out.
        CHECK(!system);
    }
}
