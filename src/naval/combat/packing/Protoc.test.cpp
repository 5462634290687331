/*
 * Compares our packing with that of protoc, which is run as a child process on the messages of
 * `records.proto`. `Agree` carries each sample both ways: our bytes are decoded by protoc into
 * text, and the text is encoded by protoc into bytes for us to read. The include path is relative,
 * so the tests need the root of the source tree as working directory, as well as protoc and a
 * shell with `printf`.
 */
#include <doctest/doctest.h>

#include "naval/combat/level/ContentData.h"
#include "naval/combat/messages/QuestSystem.h"
#include "naval/combat/messages/StrategyMapData.h"
#include "naval/combat/packing/Packer.h"

#include <cstdio>
#include <sstream>

using namespace Tessaron;
using namespace Tessaron::StrategyMapData;
using QuestSystem::Parameter;

namespace {

/// What protoc writes for that input.
std::string Protoc(const std::string& job, std::string_view input) {
    std::string octal;
    // Three octal digits for each byte keep quotes, zeros and line ends out of the command line,
    // and stop a digit that follows from being taken into the escape. A line end, for example,
    // becomes \012.
    for (const unsigned char byte : input)
        octal += fmt::format("\\{:03o}", byte);
    const auto command =
        fmt::format("printf '{}' | protoc {} -Isrc/naval/combat/packing records.proto", octal, job);
    FILE* pipe = popen(command.c_str(), "r");
    REQUIRE(pipe);
    std::string output;
    // `fgetc` answers an int, and it has to stay one until it is compared: as a char, the byte FF
    // could pass for `EOF`.
    for (int byte; (byte = std::fgetc(pipe)) != EOF;)
        output.push_back(static_cast<char>(byte));
    // The status is that of protoc, the last command of the pipe, so a message that it cannot
    // parse ends the test here.
    REQUIRE(pclose(pipe) == 0);
    return output;
}

// Makes the indented lines of protoc comparable with the texts below, whose line breaks differ.
// Runs of white space inside quotes shrink to one space too, so samples should not contain them.
std::string OnOneLine(const std::string& text) {
    std::istringstream words(text);
    std::string line;
    for (std::string word; words >> word;)
        line += (line.empty() ? "" : " ") + word;
    return line;
}

/// Protoc reads our bytes as that text, and we read its bytes for that text as the same record.
template <class T> void Agree(const std::string& message, const T& sample, const std::string& text) {
    CAPTURE(message);
    CHECK(OnOneLine(Protoc("--decode=" + message, Packer::Pack(sample))) == OnOneLine(text));
    // The bytes of protoc are unpacked and packed again before the comparison, because it may
    // order fields differently: we write the kind before the type. This also spares the records an
    // equality operator.
    CHECK(Packer::PackString(Packer::Unpack<T>(Protoc("--encode=" + message, text))) ==
          Packer::PackString(sample));
}

template <class T>
void AgreeOnList(const std::string& message, const std::vector<T>& list, const std::string& text) {
    // A bare list and a `Package` around it must give the same message.
    Agree(message, list, text);
    Agree(message, Package<std::vector<T>>{list}, text);
}

} // namespace

TEST_CASE("protoc agrees on the contents of cells") {
    Agree<CellContent>("ContentData", ContentData{"Reef"}, R"(type: "Reef")");
    // 200 needs two bytes as a varint, C8 01, yet still fits the single byte of a level.
    Agree<CellContent>("ContentData", ColonyPlaceData{{"Colony"}, Side::First, 200, Side::Second},
                       R"(type: "Colony" colony { baseType: 2 level: 200 side: 1 })");
    Agree<CellContent>("ContentData", LevelPlaceData{{"Mine"}, Side::Second, 5, Side::First},
                       R"(type: "Mine" place { baseType: 1 rank: 5 side: 2 })");
}

TEST_CASE("protoc agrees on lists") {
    AgreeOnList<int>("Ints", {0, -1, 300}, "data: 0 data: -1 data: 300");
    // The letter is C3 85 in UTF-8, which the text format shows as octal 303 and 205.
    AgreeOnList<std::string>("Strings", {"", "Å"}, R"(data: "" data: "\303\205")");
    AgreeOnList<Parameter>("Parameters", {{"wins", "3", "int", true}, {""}},
                           R"(data { Name: "wins" Amount: "3" Type: "int" Done: true } data { Name: "" })");
    Agree("PackedInts", std::vector{-7, 0, 70000}, "data: -7 data: 0 data: 70000");
}

TEST_CASE("protoc agrees on the contents of the strategy map") {
    // The start is 25 hours after 1970 began, no whole number of days, hence value 25 on scale 1.
    // The finish lies 2 seconds before 1970, hence -2 on scale 3.
    const auto start = DateTime::FromParts(1970, 1, 2, 1),
               finish = DateTime::FromParts(1969, 12, 31, 23, 59, 58);
    AgreeOnList<MapContent>("MapContents",
                            {MapSnapshot{{1, "map", 2, {3, 4}}, {5, 6}}, TroopSnapshot{{7}, 0.5f, 8, "Bo", 9},
                             TerritorySnapshot{{10}, {11}, {12}, "Al", 13},
                             BuilderSnapshot{{14}, 15, {{"Cy", start, finish, 16, true}}}},
                            R"(
        data { ID: 1 KindID: "map" State: 2 Subsnapshots: 3 Subsnapshots: 4 map { territories: 5 territories: 6 } }
        data { ID: 7 troop { health: 0.5 Territory: 8 owner: "Bo" tries: 9 } }
        data { ID: 10 territory { Territores: 11 Contents: 12 owner: "Al" idComplex: 13 } }
        data { ID: 14 builder { Territory: 15 TasksProduction { Owner: "Cy"
            StartTimeProduction { value: 25 scale: 1 } FinishTimeProduction { value: -2 scale: 3 }
            Iteration: 16 ReleaseResource: true } } })");
}

TEST_CASE("protoc agrees on the statistics") {
    Agree("FightStats", FightStats{1, {{2, 3, {{4, 0.25f}}}}, {{5}}}, R"(ComplexId: 1
        NavyDataFirst { IDShopShip: 2 Quantity: 3 Ships { ID: 4 Health: 0.25 } } NavyDataSecond { IDShopShip: 5 })");
    // 1500 milliseconds are no whole seconds, so the date falls to scale 4.
    Agree("LandedStats", LandedStats{1, DateTimeProto{DateTime::FromUnixMilliseconds(1500)}, {"Al", "Bo"}},
          R"(IDTerritory: 1 LastActivity { dateTime { value: 1500 scale: 4 } } Players: "Al" Players: "Bo")");
    Agree("ColorPlayer", ColorPlayer{"Al", -2}, R"(UserID: "Al" Color: -2)");
}
