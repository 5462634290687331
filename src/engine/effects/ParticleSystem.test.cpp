/*
 * Runs a looping emitter with a bursting child through a game without a screen, and checks its
 * particles after set spans of time, pauses, stops and restarts. Both are built from the same
 * JSON, so its delays and lives decide the spans chosen below. The last case skips the game and
 * asks a style directly for one position.
 */
#include "engine/effects/ParticleSystem.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

namespace {

// The child bursts at 0.5 s and its particles live 1 s, so it is done at 1.5 s. The root's
// particles live 1.5 s at the longest.
constexpr auto chimney =
    R"({"ParticleSystem": {"rate": 10, "loop": true, "life": [0.5, 1.5], "speed": [1, 2]},
    "children": [{"name": "Sparks", "ParticleSystem": {"burst": 5, "delay": 0.5, "life": 1}}]})";

std::vector<Vec3> Places(ParticleSystem& system) {
    std::vector<Vec3> places;
    system.EachLook([&](const ParticleLook& look) { places.push_back(look.position); });
    return places;
}

} // namespace

TEST_CASE("particles are the same whether somebody looks in every frame or never") {
    const auto run = [](bool looking) {
        HeadlessGame game;
        // Draws from a copy, so the shared generator does not move. If its own next bits still
        // match after the run, neither building nor emitting drew from it.
        const auto untouched = Random(The<Random>()).Bits();
        const auto system = game.Build(chimney)->Get<ParticleSystem>();
        for (int frame = 0; frame < 200; ++frame) {
            game.Frames();
            if (looking)
                system->ParticleCount();
        }
        CHECK(The<Random>().Bits() == untouched);
        return Places(*system);
    };
    const auto watched = run(true), unseen = run(false);
    CHECK(watched.size() > 5);
    REQUIRE(watched.size() == unseen.size());
    for (size_t i = 0; i < watched.size(); ++i)
        CHECK(watched[i] == Near(unseen[i]));
}

TEST_CASE("a burst comes after its delay, waits out a pause and can be played again") {
    HeadlessGame game;
    const auto root = game.Build(chimney)->Get<ParticleSystem>();
    const auto sparks = root->GetNode().Find("Sparks")->Get<ParticleSystem>();
    game.Seconds(0.4);
    CHECK(sparks->ParticleCount() == 0);
    // Now at 0.6 s, just after the burst. The five seconds of pause do not count, so 0.8 s more
    // makes 1.4 s, with the particles 0.9 s old; another 0.2 s ends them.
    game.Seconds(0.2);
    root->Pause();
    game.Seconds(5);
    CHECK_FALSE(sparks->IsPlaying());
    root->Play();
    game.Seconds(0.8);
    CHECK(sparks->ParticleCount() == 5);
    game.Seconds(0.2);
    CHECK_FALSE(sparks->IsPlaying());
    // Without children the finished sparks stay finished. With them they emit again, and count as
    // playing even before their delay is over.
    root->Play(false);
    CHECK_FALSE(sparks->IsPlaying());
    root->Play();
    CHECK(sparks->IsPlaying());
}

TEST_CASE("stopping lets the particles live on, switching off does not") {
    HeadlessGame game;
    const auto system = game.Build(chimney)->Get<ParticleSystem>();
    // This leaves the system paused, yet it has to count as playing after `Stop`, so stopping must
    // lift the pause too.
    system->Simulate(3);
    system->Stop();
    CHECK((system->IsPlaying() && !system->IsEmitting()));
    game.Seconds(1.5);
    CHECK_FALSE(system->IsPlaying());
    system->Emit(4);
    CHECK(system->ParticleCount() == 4);
    system->GetNode().SetActive(false);
    CHECK(system->ParticleCount() == 0);
}

TEST_CASE("a particle flies by its speed, gravity and the wind") {
    // After 2 s, speed 4 gives 8 along forward, which the quarter turn makes x. Gravity gives 10 *
    // 2 * 2 / 2 = 20 downwards. The turn applies to neither gravity nor wind, so the wind's 2
    // stays on z.
    const ParticleStyle style{.speed = Vec2(4), .direction = Math::forward, .gravity = 10, .wind = {0, 0, 1}};
    CHECK(style.LookAt(Random(), 2, 3, Math::Euler({0, 90, 0})).position == Near({8, -20, 2}));
}
