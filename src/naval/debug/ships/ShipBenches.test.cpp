/*
 * Plays the benches in a headless game and checks what a person at the screen would look for. The
 * first case gives BenchRun a table of scenes with their steps, using the small helpers above it
 * as conditions. The other two load each scene into a game of its own and look at the enemy's kind
 * or at where the model has arrived.
 */
#include "engine/scene/Scene.h"
#include "naval/ships/ViewBattlefield.h"
#include "testing/BenchRun.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

#include <doctest/doctest.h>

using namespace Expect;

namespace {

// Joins the kinds of the first side with spaces: two shuns give "shun shun", an empty sea gives
// "". The order of the list is kept, so a comparison also depends on which ship stands first in
// it.
std::string KindsAfloat() {
    std::string kinds;
    for (const auto& ship : Tessaron::ViewBattlefield::Ships(Side::First))
        kinds += (kinds.empty() ? "" : " ") + ship->Kind();
    return kinds;
}

// The condition holds its own copy of `kinds`, because it is asked long after this function has
// returned and its argument is gone.
BenchRun::Step Afloat(const std::string& kinds) {
    return {"the blue ships are " + kinds, [kinds] { return KindsAfloat() == kinds; }};
}

// Holds once z is strictly greater than the mark, so it suits a model that travels towards growing
// z.
BenchRun::Step ModelPasses(float z) {
    return {fmt::format("the model has passed {}", z),
            [z] { return The<Scene>().Find("Model")->Position().z > z; }};
}

} // namespace

TEST_CASE("the benches of ships and weapons answer") {
    // A row names the scene, then its steps in order, then the log lines it should bring, if any.
    // The three "12" of TestCapturerColony are the damage of two throws by hand and one by the
    // capturer.
    const BenchRun runs[] = {
        {"TestShip",
         {"Engine Start", "Engine Stop", "Health 0.5", Has("HealthBar(Clone)"), "Health 1",
          Lacks("HealthBar(Clone)"), "Recolor Side2", "Enable Fire (Side.First)", 1.0, "Spawn", 2.0,
          "Steer (Side.First)", ModelPasses(-2), "Enable Capitan Shun (Side.First)", "Run GC"},
         {"Impact mass", "Finish spawn", "Start"}},
        {"TestShip", {"Dead", Lacks("Deck"), "Spawn", Has("Deck"), "Start Move", ModelPasses(-2)}},
        {"TestShip",
         {"Full Ship Shun Side1", "Start Source Ships Side1", Afloat("shun shun"), "Dead All spawn ships",
          Afloat("")}},
        {"TestOccupationShip",
         {"Full Ship Occupation", "Start Source Ship Occupation", "Dead All spawn ships",
          Afloat("occupier kamikaze")}},
        {"TestShipBoarding", {Afloat("boarding"), "Die", Afloat(""), "Spawn", Afloat("boarding")}},
        {"ships", {"aerocarrier", "Red", "ram", Afloat("shun aerocarrier")}},
        {"TestShipBuilder",
         {"Show Test Slot", "Test Slot - Change Icon", "Test Slot - Change Resource 70%", Has("TooDear"),
          "Test Slot - Change Resource 100%", Lacks("TooDear"), Hides("200"), "Add Kamikaze", Shows("200"),
          "Add Frig"}},
        {"TestShipLinkor",
         {"Enable Fire (Side.First)", "Start Source Ships Side1", "Full Ship Shun Side1"},
         {"Impact mass"}},
        {"TestKamikazeShip", {"Enable Capitan Shun (Side.First)", "Start Move"}, {"Start", "Stop"}},
        {"TestRemtoksmallShip", {"Dead", "Enable Capitan Shun (Side.First)"}, {"Start", "Stop"}},
        {"TestShipPyro", {"Full Ship Shun Side1"}, {"Impact mass 6"}},
        {"TestShipCorvette", {}, {"Impact mass"}},
        {"TestShipRam", {}, {"Impact mass"}},
        {"TestAnyShip", {}, {"Impact mass"}},
        {"TestCapturerColony",
         {"Disaster Move", 1.0, "Disaster Move", 1.0, "Capturer Activate"},
         {"12", "12", "12"}},
        {"TestRaycast", {}, {"Impact mass"}},
        {"TestColonyCannon", {"Fire", "Crew Activate"}, {"Impact mass"}},
        {"TestRotateTowerCannon", {}, {"Impact mass"}},
        {"TestLinkorTower", {}, {"Impact mass"}}};
    for (const auto& run : runs) {
        // Adds the name of the scene to a failure, which would otherwise not say which row it came
        // from. CHECK carries on after a failure, so one bad bench does not hide the rest.
        CAPTURE(run.scene);
        CHECK(run.Faults() == "");
    }
}

TEST_CASE("each target of the benches builds its own kind of ship") {
    const std::pair<const char*, const char*> targets[] = {{"TestKamikazeShip", "linkor"},
                                                           {"TestShipCorvette", "pyro"},
                                                           {"TestColonyCannon", "ram"},
                                                           {"TestLinkorTower", "kamikaze"},
                                                           {"TestShipBoarding", "shun"}};
    for (const auto& [scene, kind] : targets) {
        // A new game for each scene, so that its first enemy cannot be a ship left over from the
        // scene before.
        HeadlessGame game;
        The<Scene>().Load(scene);
        game.Frames(2);
        CHECK(Tessaron::ViewBattlefield::Ships(Side::Second).at(0)->Kind() == kind);
    }
}

TEST_CASE("the benches of single components move their model") {
    const std::pair<const char*, Vec3> runs[] = {
        {"TestEngine", {2, 0.2f, 1}}, {"TestHarpoon", {-0.8f, 0.2f, 0}}, {"TestHelicopter", {2, 2, 2}}};
    for (const auto& [scene, arrival] : runs) {
        HeadlessGame game;
        // At this step the 8 seconds below take 160 frames. The check comes after them, so it
        // judges the place of arrival, within 0.1, and not the way there.
        game.step = 0.05;
        The<Scene>().Load(scene);
        game.Seconds(8);
        CHECK(The<Scene>().Find("Model")->Position() == Near(arrival, 0.1f));
    }
}
