/*
 * Takes one record, with a base and most kinds of container, through the three dialects, and
 * checks the exact JSON, what reading forgives and what it refuses. Saves are read from text with
 * `FromJson`, which answers a broken one with nothing. Data files go through `DataFolder`, which
 * throws one message with all the faults found.
 */
#include "engine/fields/Fields.h"

#include "engine/core/OrderedMap.h"
#include "engine/data/DataFolder.h"
#include "platform/time/DateTime.h"

#include <doctest/doctest.h>

namespace {

// The gap between 0 and 3 gives the tests a number, 2, that fits the type but names no mood.
enum class Mood : uint8_t { None, VeryGlad = 3 };

struct Stack {
    std::string ID;
    int Count = 1;
    FIELDS(ID, Count)
};

struct Profile : Stack {
    float rate = 60;
    Mood mood = Mood::None;
    std::optional<std::string> note;
    std::shared_ptr<Stack> best;
    std::vector<Stack> stacks;
    OrderedMap<std::string, int> ranks;
    // The base comes first, so `ID` and `Count` lead in the JSON expected below.
    FIELDS_AFTER(Stack, rate, mood, note, best, stacks, ranks)
};

} // namespace

TEST_CASE("the general writer writes nulls and the small one none") {
    Profile profile;
    profile.mood = Mood::VeryGlad;
    // Out of alphabetical order on purpose: the expected text shows that the map keeps the order
    // of insertion.
    profile.ranks = {{"z", 1}, {"a", 2}};
    CHECK(
        ToJson(profile) ==
        R"({"ID":"","Count":1,"rate":60.0,"mood":3,"note":null,"best":null,"stacks":[],"ranks":{"z":1,"a":2}})");
    CHECK(ToSmallJson(profile) ==
          R"({"ID":"","Count":1,"rate":60.0,"mood":3,"note":"","best":{"ID":"","Count":1},)"
          R"("stacks":[],"ranks":{"z":1,"a":2}})");
    // The texts are compared because the records have no `==`.
    CHECK(ToJson(*FromJson<Profile>(ToJson(profile))) == ToJson(profile));
}

TEST_CASE("reading a save passes over the unknown and keeps defaults, but refuses what is broken") {
    const auto profile =
        FromJson<Profile>(R"({"ID":null,"count":9,"new":[1],"stacks":[{"ID":"a"}],"best":{"Count":4}})");
    REQUIRE(profile);
    CHECK(profile->Count == 9); // A server may spell a key in another case.;
    CHECK(FromJson<Profile>("{}")->Count == 1);
    CHECK(profile->stacks.at(0).ID == "a");
    CHECK(profile->best->Count == 4);

    // Each of these has to fail as a whole, not fall back to defaults. 1e12 does not fit an `int`,
    // and 259 would become 3, a valid mood, if it were cut to the enum's eight bits.
    for (const auto* text : {"", "null", "[]", "{", R"({"Count":"many"})", R"({"Count":1e12})",
                             R"({"stacks":3})", R"({"mood":2})", R"({"mood":259})"})
        CHECK_FALSE(FromJson<Profile>(text));
}

TEST_CASE("times travel as ISO text with their kind") {
    const auto time = DateTime::FromParts(2026, 3, 1, 9, 15, 30, DateTime::Kind::Utc);
    CHECK(ToJson(time) == R"("2026-03-01T09:15:30Z")");
    CHECK(FromJson<DateTime>(ToJson(time))->kind == DateTime::Kind::Utc);
}

TEST_CASE("a data file has enums by name, and every fault is named with file, line and place") {
    auto& data = The<DataFolder>();
    data.Put("good.json", R"({"mood": "very-glad"})");
    CHECK(data.Read<Profile>("good.json").mood == Mood::VeryGlad);

    data.Put("bad.json", "{\"mood\": \"sad\",\n\"stacks\": [{}, {\"Cuont\": 2}]}");
    CHECK_THROWS_WITH(data.Read<Profile>("bad.json"),
                      "data/bad.json:1: mood: expected one of None, VeryGlad, found \"sad\"\n"
                      "data/bad.json:2: stacks[1]: unknown key \"Cuont\"; expected one of: ID, Count");
    CHECK_FALSE(data.Has("../CMakeLists.txt"));
}
