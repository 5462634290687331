#include "engine/scene/Scene.h"
#include "naval/combat/ViewBattlefield.h"
#include "testing/BenchRun.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

#include <doctest/doctest.h>

namespace {

std::string KindsAfloat() {
    std::string kinds;
    for (const auto& ship : Tessaron::ViewBattlefield::Ships(Side::First))
        kinds += (kinds.empty() ? "" : " ") + ship->Kind();
    return kinds;
}

} // namespace

TEST_CASE("the benches of ships and weapons answer") {
    const BenchRun runs[] = {
        {"TestShip",
         {"Engine Start", "Engine Stop", "Health 0.5", "Recolor Side2", "Enable Fire (Side.First)", 1.0,
          "Spawn", 2.0, "Steer (Side.First)", "Enable Capitan Shun (Side.First)", "Run GC"},
         {"Impact mass", "Finish spawn", "Start"}},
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
        CAPTURE(run.scene);
        CHECK(run.Faults() == "");
    }
}

TEST_CASE("the buttons of a bench launch and sink its ships") {
    const std::tuple<const char*, std::vector<const char*>, const char*> runs[] = {
        {"TestShip", {"Full Ship Shun Side1", "Start Source Ships Side1"}, "shun shun"},
        {"TestShip", {"Full Ship Shun Side1", "Start Source Ships Side1", "Dead All spawn ships"}, ""},
        {"TestOccupationShip",
         {"Full Ship Occupation", "Start Source Ship Occupation", "Dead All spawn ships"},
         "occupier kamikaze"},
        {"ships", {"aerocarrier", "Red", "ram"}, "shun aerocarrier"}};
    for (const auto& [scene, captions, afloat] : runs) {
        HeadlessGame game;
        The<Scene>().Load(scene);
        for (const char* caption : captions)
            game.Press(caption);
        game.Frames(2);
        CHECK(KindsAfloat() == afloat);
    }
}

TEST_CASE("the benches of single components move their model") {
    const std::pair<const char*, Vec3> runs[] = {
        {"TestEngine", {2, 0.2f, 1}}, {"TestHarpoon", {-0.8f, 0.2f, 0}}, {"TestHelicopter", {2, 2, 2}}};
    for (const auto& [scene, arrival] : runs) {
        HeadlessGame game;
        game.step = 0.05;
        The<Scene>().Load(scene);
        game.Seconds(8);
        CHECK(The<Scene>().Find("Model")->Position() == Near(arrival, 0.1f));
    }
}
