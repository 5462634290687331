/*
 * Checks level generation, the layout of a level in a scene and the follower, each in a headless
 * game. Where chance decides, the tests run over eight seeds and check rows and mirroring instead
 * of exact cells. `CellsOf` unpacks the generated cells, so the packer is exercised as well.
 */
#include <doctest/doctest.h>

#include "battle/mode/colony/ColonyPlaceComponent.h"
#include "engine/data/DataFolder.h"
#include "naval/combat/GridLevel.h"
#include "naval/combat/level/FollowToObject.h"
#include "naval/combat/level/Generator.h"
#include "naval/combat/level/LevelLayout.h"
#include "naval/combat/packing/Packer.h"
#include "testing/HeadlessGame.h"

using namespace Tessaron;

namespace {

/// The cells of one type, row by row.
std::vector<CellData> CellsOf(const LevelData& level, const std::string& type) {
    // Erasing keeps the order row by row, so the first of two results never has the larger `z`;
    // the tests below index on that.
    auto cells = level.cells;
    std::erase_if(cells, [&](const CellData& cell) {
        return std::visit([&](const ContentData& data) { return data.type != type; },
                          Packer::UnpackString<CellContent>(cell.content));
    });
    return cells;
}

bool Mirrored(const CellData& a, const CellData& b, int rows) {
    return a.x == b.x && a.z + b.z == rows - 1;
}

} // namespace

TEST_CASE("the bases of the game's own grid stand at both ends of the sea") {
    HeadlessGame game;
    const auto grid = The<DataFolder>().Read<GridLevel>("tuning/gridLevel.json");
    const auto level = Generator::Generate(grid.Column, grid.Row, grid.complexy, grid.colony, true);
    CHECK(level.cells.at(4).content == "12060802100118020A0A42617365436F6C6F6E79");

    const auto sea = Node::Create("Sea");
    Util::LoadRigLevel(level, {-9, 0, 9.9f}, 1.8f, sea);
    const auto places = sea->GetAllInChildren<ColonyPlaceComponent>();
    REQUIRE(sea->ChildCount() == 2);
    for (const auto& place : places) {
        CHECK(place->kind == ColonyPlaceComponent::baseColony);
        CHECK(place->baseType == place->side);
        // Row 0 lies at 9.9 - 1.8 = 8.1 and row 9 at 9.9 - 18 = -8.1; column 4 gives -9 + 5 * 1.8
        // = 0.
        CHECK(Math::Same(place->GetNode().Position(), {0, 0, place->side == Side::First ? -8.1f : 8.1f}));
    }
    CHECK(places.at(0)->side == Opponent(places.at(1)->side));
}

TEST_CASE("colonies come in mirrored pairs, and the odd one or the harder level's last goes to the middle") {
    std::set<std::string> levels;
    for (int seed = 1; seed <= 8; ++seed) {
        HeadlessGame game(seed);
        // So wide that the second draw never lands beside the first.
        const auto even = CellsOf(Generator::Generate(99, 10, 0, 4, false), "Colony");
        REQUIRE(even.size() == 4);
        for (const auto& cell : even) {
            CHECK((cell.z >= 2 && cell.z <= 7));
            CHECK(std::ranges::any_of(even, [&](const auto& other) { return Mirrored(cell, other, 10); }));
        }
        levels.insert(ToJson(even));

        // Two objects at complexity 3 make no full pair: the first is drawn for rows 2 to 4, and
        // the second goes to row 5 + 3 = 8.
        const auto hard = CellsOf(Generator::Generate(9, 10, 3, 2, false), "Colony");
        REQUIRE(hard.size() == 2);
        CHECK((hard[0].z >= 2 && hard[0].z <= 4));
        CHECK(hard[1].z == 8);

        // A single object skips the pairs, and with them the need for 4 rows; the middle row is 3
        // / 2 = 1.
        const auto single = CellsOf(Generator::Generate(9, 3, 0, 1, false), "Colony");
        REQUIRE(single.size() == 1);
        CHECK(single[0].z == 1);
    }
    CHECK(levels.size() == 8);
}

TEST_CASE("colonies and towers take turns at being first, and the mine is last") {
    std::set<bool> coloniesMirrored;
    for (int seed = 1; seed <= 8; ++seed) {
        HeadlessGame game(seed);
        // Five objects make two pairs, and the fifth, the mine, goes to row 5 + 4 = 9.
        const auto level = Generator::Generate(9, 10, 4, 2, 2, 1, false);
        CHECK(CellsOf(level, "Colony").size() == 2);
        CHECK(CellsOf(level, "Tower").size() == 2);
        REQUIRE(CellsOf(level, "Mine").size() == 1);
        CHECK(CellsOf(level, "Mine")[0].z == 9);

        // The first pair takes two of the three objects. If the colonies come first, they mirror
        // each other; if the tower does, it is paired with one colony, and the other goes to row
        // 9. The set must see both cases.
        const auto pair = CellsOf(Generator::Generate(9, 10, 4, 2, 1, 0, false), "Colony");
        coloniesMirrored.insert(Mirrored(pair.at(0), pair.at(1), 10));
    }
    CHECK(coloniesMirrored.size() == 2);
}

TEST_CASE("an object blocks the columns beside it, and a full row drops what is drawn for it") {
    HeadlessGame game;
    auto grid = Generator::CreateLevel(4, 4);
    Generator::AddMineToCell(grid.cells[1][1]);
    std::string room;
    for (int row = 0; row < 4; ++row, room += ' ')
        for (int column = 0; column < 4; ++column)
            room += Generator::CanPutContent(grid, column, row) ? '.' : 'x';
    // The mine at column 1, row 1 blocks columns 0 and 2 in rows 0 to 2, but column 1 only in its
    // own row. Row 1 thus has room only in column 3, which is cell 3 + 1 * 4 = 7.
    CHECK(room == "x.x. xxx. x.x. .... ");
    CHECK(Generator::FindCellInRow(grid, 1) == 7);

    // With 6 rows only row 2 can be drawn. The first pair fills rows 2 and 3, and every later
    // draw, like the middle row 3, finds the single column taken.
    CHECK(CellsOf(Generator::Generate(1, 6, 0, 20, false), "Colony").size() == 2);
}

TEST_CASE("numbers that allow no level are named") {
    HeadlessGame game;
    CHECK_THROWS_WITH(Generator::Generate(9, 3, 0, 2, true),
                      "a level with 2 objects needs 4 rows, and has 3");
    CHECK_THROWS_WITH(Generator::Generate(9, 10, 5, 1, true),
                      "complexity 5 makes 10 the middle row of a level of 10 rows");
    CHECK_THROWS_WITH(Generator::Generate(0, 10, 0, 0, true), "a level cannot have 0 columns and 10 rows");
    // With no object booked, neither the number of rows nor the complexity is tested.
    CHECK_NOTHROW(Generator::Generate(3, 3, 7, 0, true));
}

TEST_CASE("the layout puts up what it knows, and stops at a broken cell") {
    HeadlessGame game;
    const auto packed = [](const CellContent& content) { return Packer::PackString(content); };
    // Cells 1 and 2 are skipped, as their type does not fit their kind of data. Cell 4 is broken
    // and stops the work, so the colony in cell 5 is never put up, while the tower and the mine
    // stay.
    const LevelData level{6,
                          1,
                          {{0, 0, packed(LevelPlaceData{{"Tower"}, Side::First, 3, Side::Second})},
                           {1, 0, packed(LevelPlaceData{{"Colony"}})},
                           {2, 0, packed(ContentData{"Mine"})},
                           {3, 0, packed(LevelPlaceData{{"Mine"}})},
                           {4, 0, "12"},
                           {5, 0, packed(ColonyPlaceData{{"Colony"}})}}};
    const auto sea = Node::Create("Sea");
    CHECK_THROWS_AS(Util::LoadRigLevel(level, {10, 5, 20}, 2, sea), PackError);

    REQUIRE(sea->ChildCount() == 2);
    CHECK(sea->Find("MinePlace"));
    CHECK(sea->Find("TowerPlace")->Position() == Vec3(12, 0, 18));
    const auto tower = sea->Find("TowerPlace")->Get<PlaceComponent>();
    CHECK(std::tie(tower->typePlace, tower->side, tower->rank, tower->baseSide) ==
          std::tuple(std::string("Tower"), Side::First, 3, Side::Second));
}

TEST_CASE("a follower keeps its distance, and only turns when its target stands") {
    HeadlessGame game;
    const auto chain = game.Build(R"({"name": "Chain", "children": [{"name": "Head", "position": [0, 0, 2]},
        {"name": "Tail", "FollowToObject": {"forward": [0, 0, 1], "tr": ".", "target": "../Head",
                                            "speedRotate": 90}}]})");
    const auto head = chain->Find("Head"), tail = chain->Find("Tail");
    for (int i = 0; i < 30; ++i) {
        game.Frames();
        head->SetPosition(head->Position() + Vec3(0, 0, 0.1f));
    }
    // The head has gone from 2 to 5, and the tail keeps the distance of 2 measured at the start,
    // which leaves it near 3.
    game.Frames();
    CHECK(tail->Position().z == doctest::Approx(3).epsilon(0.04));

    // One unit is nearer than the 2 measured at the start, so the tail may only turn: half a
    // second at 90 degrees a second gives 45.
    head->SetPosition(tail->Position() + Math::right);
    const Vec3 stood = tail->Position();
    game.Seconds(0.5);
    CHECK(Math::Angle(tail->Forward(), Math::right) == doctest::Approx(45).epsilon(0.05));
    CHECK(tail->Position() == stood);
}
