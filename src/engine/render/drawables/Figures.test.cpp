/*
 * Runs figures in a headless game and checks that their animators reach the expected states and
 * that a catapult's wheels turn as it moves. Each case spawns a figure, changes it, lets time or
 * frames pass and then reads the result.
 */
#include "engine/animation/Animator.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

#include <doctest/doctest.h>

TEST_CASE("every fighter comes to rest after a strike, and stays dead until it is spawned again") {
    HeadlessGame game;
    for (std::string kind : {"Militia", "Legion", "Archer", "Spearman", "Horseman", "Catapult", "Crew"}) {
        INFO(kind);
        const auto animator = game.Spawn("figures/" + kind)->Get<Animator>();
        const auto after = [&](std::initializer_list<const char*> triggers, double seconds) {
            // All triggers are set before time passes, so that they compete with each other.
            for (const char* trigger : triggers)
                animator->SetTrigger(trigger);
            game.Seconds(seconds);
            return animator->StateName();
        };
        CHECK(after({"spawn"}, 1.5) == "idle");
        CHECK(after({"walk2"}, 3) == "walk");
        CHECK(after({"attack"}, .3) == "attack");
        CHECK(after({}, 5) == "idle");
        // Death must win over an idle asked for at the same moment, and must last.
        CHECK(after({"die", "idle"}, 3) == "die");
        CHECK(after({"spawn"}, 1.5) == "idle");
    }
}

TEST_CASE("a citizen's walk follows what it carries") {
    HeadlessGame game;
    const auto animator = game.Spawn("figures/Farmer")->Get<Animator>();
    animator->SetFloat("Variant", 2);
    animator->SetTrigger("Walk");
    game.Frames(2);
    CHECK(animator->StateName() == "carry");
    // No new trigger here: the value alone must change the running walk.
    animator->SetFloat("Variant", 0);
    game.Frames(2);
    CHECK(animator->StateName() == "walk");
}

TEST_CASE("the wheels of a catapult roll with the way that it goes, whatever its size and heading") {
    HeadlessGame game;
    const auto catapult = game.Spawn("figures/Catapult");
    catapult->SetLocalScale(Vec3(2));
    catapult->SetRotation(Math::AngleAxis(180, Math::up));
    game.Frames();
    const float quarterTurn = .3f * Math::pi / 2;
    // Turned by 180 degrees, the catapult heads along negative z, so about .47 of this move is
    // forward, a quarter of the way round a wheel of radius .3. The 5 along x is sideways and must
    // not turn the wheels.
    catapult->SetPosition({5, 0, -quarterTurn});
    game.Frames(2);
    CHECK(catapult->Find("Body/FrontWheels")->Up() == Near(-Math::forward));
}
