/*
 * Builds models from short recipes written into the data of a headless game, and checks their
 * volume, size, placement, colours and the wording of faults. The helpers wrap a recipe in a file
 * with one model and measure the volume its mesh encloses, whose sign also betrays faces that
 * point inwards. Later cases damage the palette or a file of models and check that the right file
 * is blamed.
 */
#include "engine/models/Models.h"

#include "engine/data/DataFolder.h"
#include "engine/models/ModelPart.h"
#include "engine/models/Palette.h"
#include "engine/models/Polygon.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

#include <doctest/doctest.h>

namespace {

const Model& BuildSample(HeadlessGame& game, const std::string& parts) {
    // The parts land inside a single JSON string, so several are divided by ";" and none may hold
    // a quote.
    game.Data("models/sample.json", R"({ "sample": { "foot": 0, "parts": [")" + parts + R"("] } })");
    return Provide<Models>().Get("sample");
}

/// In cubes of one recipe unit; negative for a mesh that is inside out.
float Volume(const Mesh& mesh) {
    float sum = 0;
    for (size_t i = 0; i < mesh.indices.size(); i += 3) {
        const auto at = [&](size_t corner) {
            return mesh.vertices[mesh.indices[i + corner]].position * 100.f;
        };
        // The signed volume of the tetrahedron between the origin and this triangle; over a closed
        // mesh, whatever lies outside it cancels.
        sum += glm::dot(at(0), glm::cross(at(1), at(2))) / 6;
    }
    return sum;
}

} // namespace

TEST_CASE("solids are closed, face outwards and have the size that their recipe says") {
    HeadlessGame game;
    // The cube of 20 is large enough for the default bevel of 2: 6 faces and 12 edge strips of 2
    // triangles, and 8 corners, make 44. An edge loses a prism of 2 * 16, a corner five sixths of
    // a cube of 8. The cylinder with 4 sides and radius 5 is a cube of 10. The battlement has 3 by
    // 2 blocks of 12 triangles, so 72. The last case mirrors by a negative scale, and its volume
    // must still be positive.
    const std::tuple<const char*, int, float> cases[] = {
        {"box 10 20 30 white", 12, 6000},
        {"box 10 30 10 0 0 white", 6, 1000},
        {"box 10 30 10 0 10 white", 8, 1500},
        {"box 20 20 20 white", 44, 8000 - 12 * 2 * 16 - 8 * 8 * 5 / 6.f},
        {"cyl 5 5 10 4 white r30,40,50", 12, 1000},
        {"lat 4 0/0 5/30 white", 6, 1000},
        {"ext 2 0/0 0/10 5/5 10/10 10/0 white", 16, 150},
        {"box 1 1 1 @5,0,5 white mx mz", 48, 4},
        {"box 1 1 1 @5,0,0 white +2:0,3,0 +3:0,0,3 *5", 360, 30},
        {"cren 50 30 10 1 white", 72, 600},
        {"use unitCube s-.1,.1,.1", 12, 1000}};
    for (const auto& [parts, triangles, volume] : cases) {
        INFO(std::string(parts));
        const Mesh& mesh = BuildSample(game, parts).mesh;
        CHECK(mesh.TriangleCount() == triangles);
        CHECK(Volume(mesh) == doctest::Approx(volume).epsilon(.001));
    }
}

TEST_CASE("a part turns about x, then y, then z, and its x is turned round for the game") {
    HeadlessGame game;
    // The box stands on its foot, so its centre starts at 0,50,0. The turn about x takes it to
    // 0,0,50 and the one about y to 50,0,0; its place makes that 60,20,30, which is -.6,.2,.3 once
    // x is turned round and hundredths become units.
    CHECK(BuildSample(game, "box 2 100 2 @10,20,30 white r90,90,0").mesh.bounds.center ==
          Near(Vec3(-.6f, .2f, .3f)));
}

TEST_CASE("the game's models have the sizes that the layouts count on") {
    const HeadlessGame game;
    const std::pair<const char*, Vec3> sizes[] = {
        {"castle", {2.70f, 2.67f, 2.30f}}, {"houseA", {1.33f, 1.28f, 1.08f}}, {"wall3", {1.44f, 1.29f, .79f}},
        {"catapult", {.74f, .77f, .96f}},  {"hex", {1.99f, .38f, 1.72f}},     {"fir", {.74f, 1.04f, .72f}}};
    for (const auto& [name, size] : sizes) {
        INFO(std::string(name));
        CHECK(glm::distance(The<Models>().Get(name).mesh.bounds.Size(), size) < .1f);
    }
}

TEST_CASE("a dyed part takes the colour of its copy, or else the palette's") {
    HeadlessGame game;
    const Model& model = BuildSample(game, "box 1 1 1 side; box 1 1 1 horse; box 1 1 1 gold");
    const Dyes dyes = DyesOf(The<PaletteSides>().Get("red")).Over(model.dyes);
    Mesh baked;
    baked.Append(model.mesh, Mat4(1), &dyes);
    const Color expected[] = {Color::Hex(0xDB4239), Color::Hex(0xB87444), Color::Hex(0xFFC83D)};
    // A box without bevels has 6 faces of 4 vertices, so `i / 24` tells which of the three boxes a
    // vertex belongs to.
    for (size_t i = 0; i < baked.vertices.size(); ++i)
        CHECK(glm::distance(Vec3(baked.vertices[i].color), Vec3(Pack(expected[i / 24]))) < 12);
}

TEST_CASE("a faulty recipe is refused with its file, its name and the part") {
    HeadlessGame game;
    // The circle in the last case is found because `Get` marks the entry before it builds the
    // parts.
    const std::pair<const char*, const char*> cases[] = {
        {"cone 1 2 white", "cone 1 2 white: there is no shape \"cone\""},
        {"box 1 2 white", "box 1 2 white: expected 3 to 5 sizes"},
        {"box 1 2 3 mauve", "box 1 2 3 mauve: there is no colour \"mauve\""},
        {"box 1 2 3x white", "box 1 2 3x white: \"3x\" is not a number"},
        {"box 1 2 3 @1,2 white", "box 1 2 3 @1,2 white: expected 3 numbers in \"1,2\""},
        {"box 1 2 3 white my", "box 1 2 3 white my: \"my\" is not a modifier"},
        {"cyl 1 1 1 2 white", "cyl 1 1 1 2 white: expected a count of 3 to 100"},
        {"lat 8 1/1 white", "lat 8 1/1 white: expected at least 2 points"},
        {"use sample", "use sample: \"sample\" is built from itself"}};
    for (const auto& [parts, fault] : cases)
        CHECK_THROWS_WITH_AS(BuildSample(game, parts),
                             ("data/models/sample.json: sample: " + std::string(fault)).c_str(), ModelError);
}

TEST_CASE("a fault in the palette is named by every model, and not taken for one of theirs") {
    HeadlessGame game;
    game.Data("models/palette.json", "{");
    // The second round matters: had the first failure left the model marked as being built, it
    // would now be reported as a circle.
    for (int i = 0; i < 2; ++i)
        CHECK_THROWS_WITH(The<Models>().Get("fir"), doctest::Contains("data/models/palette.json"));
}

TEST_CASE("a concave polygon is cut into triangles that all lie inside it") {
    // A square of 3 by 3 with a notch of 1 by 2, so 7 in area. A triangle across the notch would
    // push the sum above that.
    const std::vector<Vec3> comb{{0, 0, 0}, {0, 0, 3}, {1, 0, 3}, {1, 0, 1},
                                 {2, 0, 1}, {2, 0, 3}, {3, 0, 3}, {3, 0, 0}};
    const std::vector<int> corners = Polygon::Triangulate(comb);
    float area = 0;
    for (size_t i = 0; i < corners.size(); i += 3)
        area += glm::length(glm::cross(comb[corners[i + 1]] - comb[corners[i]],
                                       comb[corners[i + 2]] - comb[corners[i]])) /
                2;
    CHECK(area == doctest::Approx(7));
}

struct Tree {
    ModelName model;
    FIELDS(model)
};

TEST_CASE("a damaged file of models keeps its first error, and is not read again for each name") {
    HeadlessGame game;
    game.Data("tables/tree.json", R"({ "model": "fir" })");
    const std::string sound = The<DataFolder>().ReadText("models/nature.json");
    // The second text is the sound one, yet the error is still expected, because the first fault
    // is kept until the game restarts.
    for (const std::string& text : {std::string("{"), sound}) {
        game.Data("models/nature.json", text);
        CHECK_THROWS_WITH(The<DataFolder>().Read<Tree>("tables/tree.json"),
                          doctest::Contains("models/nature.json"));
    }
    game.Restart();
    CHECK(The<DataFolder>().Read<Tree>("tables/tree.json").model == "fir");
}
