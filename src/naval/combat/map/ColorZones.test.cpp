/*
 * Checks how the discs of ships and colonies recolour a small map, first as bare pixel lists, then
 * through the call that paints at once and the endless routine. The fixture stretches 8 x 4 pixels
 * over 8 x 8 units, so a pixel is 1 unit wide and 2 deep, and a ship's radius of 0.25 is 2 units.
 */
#include "naval/combat/map/ColorZones.h"

#include <doctest/doctest.h>

#include "testing/HeadlessGame.h"

using namespace Tessaron;

namespace {

/// A map of 8 x 4 pixels over a sea from (10, 20) to (18, 28).
struct PaintedSea : HeadlessGame {
    Ref<Node> sea = Build(R"({"name": "Sea", "position": [10, 0, 20], "scale": 8, "MeshRenderer": {},
        "ColorZonesSettings": {"side1": "#FF0000", "side2": "#0000FF", "startDeriveColor01": 0.5, "field": ".",
            "zeroAxis": ".", "sizeX": 8, "sizeY": 4, "radiusShip": 0.25, "radiusColony": 0.5}})");
    ColorZones zones{sea->Get<ColorZonesSettings>()};

    PaintedSea() { zones.Create(); }

    static Ref<Node> At(float x, float z) {
        const auto node = Node::Create("Painter");
        node->SetPosition({x, 0, z});
        return node;
    }

    /// The rows from near to far; "1" is what side one holds.
    std::string Shown() const {
        std::string rows;
        for (int y = 0; y < 4; ++y) {
            rows += y ? " " : "";
            // Side one paints in `side2`, here pure blue, so a blue of 1 marks its pixels.
            for (int x = 0; x < 8; ++x)
                rows += sea->Get<MeshRenderer>()->material.ownTexture->GetPixel(x, y).b == 1 ? '1' : '.';
        }
        return rows;
    }
};

} // namespace

TEST_CASE_FIXTURE(PaintedSea, "a disc leaves out its rim and what lies beyond the map") {
    // Column 4 of row 2 stands at (0.5, 0.5) and has the index 2 * 8 + 4 = 20. Columns 2 and 6 lie
    // exactly 0.25 away and drop out.
    CHECK(zones.RadiusPixel(0.5f, 0.5f, 0.25f, 0.125f, 0.25f) == std::vector{19, 20, 21});
    CHECK(zones.RadiusPixel(1, 0.5f, 0.25f, 0.125f, 0.25f) == std::vector{23});
    CHECK(zones.RadiusPixel(0, 0.5f, 0.25f, 0.125f, 0.25f) == std::vector{16, 17});
    CHECK(zones.RadiusPixel(0.5f, 0.5f, 0, 0.125f, 0.25f).empty());
    CHECK(zones.RadiusPixel(1e30f, 1e30f, 0.25f, 0.125f, 0.25f).empty());
}

TEST_CASE_FIXTURE(PaintedSea, "the map starts split, and side two paints last") {
    CHECK(Shown() == "11111111 11111111 1....... ........");
    // Side one fills columns 3 to 5 of the last row, then the disc around x = 16 takes column 5
    // back.
    zones.CalcZoneElements({At(14, 26)}, {At(16, 26), At(12, 22)});
    CHECK(Shown() == "11111111 1...1111 1....... ...11...");
}

TEST_CASE_FIXTURE(PaintedSea, "a round takes a frame for each object, and what is painted stays") {
    const auto ship = At(14, 26), sunk = At(12, 22);
    zones.sideShip1 = {ship};
    zones.sideShip2 = {sunk};
    const auto painting = StartTask(zones.CalcZoneElementsAsync());
    Frames();
    // The round already holds its positions, so the destroyed ship still paints.
    sunk->Destroy();
    Frames();
    CHECK(Shown() == "11111111 11111111 1....... ........");
    Frames();
    CHECK(Shown() == "11111111 1...1111 1....... ...111..");

    ship->SetPosition({11, 0, 22});
    // The colony reaches 4 units: column 5 of row 1 is about 0.45 away and painted, column 4 of
    // row 0 is on the rim.
    zones.sideColony2 = {At(18, 20)};
    Frames(3);
    CHECK(Shown() == "11111... 111.1... 1....... ...111..");
}
