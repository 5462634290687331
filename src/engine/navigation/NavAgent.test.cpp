/*
 * Sends an agent across a level yard whose house blocks the straight way from x = -3 to x = 3, and
 * checks where it ends up. WalkTo runs the game until the agent has neither a pending nor a
 * standing path, so the checks after it see the walker at rest.
 */
#include "engine/navigation/NavAgent.h"

#include "engine/navigation/NavSurface.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

namespace {

struct Yard : HeadlessGame {
    Ref<Node> yard = Build(R"({ "position": [0, 1, 0], "NavSurface": { "size": [10, 10] }, "children": [
        { "name": "House", "NavObstacle": { "size": [2, 4] } },
        { "name": "Walker", "position": [-3, 0, 0], "NavAgent": { "speed": 2 } } ] })");
    Ref<Node> house = yard->Find("House"), walker = yard->Find("Walker");
    Ref<NavAgent> agent = walker->Get<NavAgent>();

    /// Answers how far from the yard's middle line the way led.
    float WalkTo(Vec3 goal) {
        REQUIRE(agent->SetDestination(goal));
        CHECK(agent->PathPending());
        float detour = 0;
        REQUIRE(Until([&] {
            detour = std::max(detour, std::abs(walker->Position().z));
            return !agent->PathPending() && !agent->HasPath();
        }));
        return detour;
    }
};

} // namespace

TEST_CASE_FIXTURE(Yard, "an agent walks round a house, and straight once that is gone") {
    // The house is 4 deep, so its edge lies at z = 2, and a way round must pass farther out than
    // that.
    CHECK(WalkTo({3, 1, 0}) > 2);
    CHECK(walker->Position() == Near({3, 1, 0}, 0.01f));
    house->SetActive(false);
    CHECK(WalkTo({-3, 1, 0}) < 0.01f);
    CHECK(walker->Forward() == Near(-Math::right, 0.01f));
}

TEST_CASE_FIXTURE(Yard, "an agent comes as near as it can to what it cannot reach") {
    // Now 4 * 5 = 20 deep, the house cuts the yard in two; the walker ends at its edge, x = -1,
    // less the radius of 0.15.
    house->SetLocalScale({1, 1, 5});
    WalkTo({3, 1, 0});
    CHECK(walker->Position() == Near({-1.15, 1, 0}, 0.11f));
}

TEST_CASE_FIXTURE(Yard, "a stopped agent keeps its path, and one off the surface takes none") {
    agent->stoppingDistance = 1;
    agent->SetDestination({-3, 1, 4});
    Seconds(0.5);
    CHECK(agent->Velocity() == Near({0, 0, 2}, 0.01f));
    agent->isStopped = true;
    Seconds(1);
    // Half a second at speed 2 covered 1 of the 4 to the goal, and the stop must leave the other
    // 3.
    CHECK(agent->RemainingDistance() == doctest::Approx(3).epsilon(0.01));
    agent->isStopped = false;
    Seconds(2);
    CHECK(walker->Position() == Near({-3, 1, 3}, 0.01f));

    walker->SetPosition({20, 1, 0});
    CHECK_FALSE(agent->SetDestination({0, 1, 4}));
}

TEST_CASE_FIXTURE(Yard, "the nearest walkable point is found within a distance") {
    CHECK_FALSE(NavSurface::Nearest({0.2, 1, 0}, 0.5));
    CHECK(NavSurface::Nearest({0.2, 1, 0}, 3).value().point == Near({1.15, 1, 0}, 0.11f));
}
