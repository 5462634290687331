/*
 * Checks reading and writing of JSON together: most cases parse a text and look at what is written
 * back, at the line numbers or at the error. The last case builds an object large enough to use
 * both ways in which the parser looks for a key.
 */
#include "platform/Json.h"

#include <doctest/doctest.h>

TEST_CASE("JSON comes back as it was read, in its order") {
    // The last number is 2^53 + 1, which a double cannot hold, so it survives only if whole
    // numbers stay integers.
    const std::string text =
        R"({"z":1,"a":[true,null,60.0,-0.25,"line\n\"Ё\"\u0001"],"none":{},"big":9007199254740993})";
    CHECK(Json::Parse(text).Write() == text);
    CHECK(Json::Parse(R"({"a":[1],"b":[]})").Write(Json::Layout::Indented) ==
          "{\n  \"a\": [\n    1\n  ],\n  \"b\": []\n}");
}

TEST_CASE("floats are short, carry a point, and survive not being finite") {
    CHECK(Json(0.1f).Write() == "0.1");
    CHECK(Json(3.f).Write() == "3.0");
    CHECK(Json(1e30).Write() == "1.0e+30");
    CHECK(std::isinf(Json::Parse(Json(-INFINITY).Write()).AsNumber()));
}

TEST_CASE("values and faults know their line") {
    CHECK(Json::Parse("{\n// why\n\"a\": 1\n,\"b\":\n\n2}")["a"].line == 3);
    CHECK_THROWS_WITH_AS(Json::Parse("{\n\"a\": ]"), doctest::Contains("line 2"), JsonError);
    // The limit on nesting must stop this long before the end of the text.
    CHECK_THROWS_AS(Json::Parse(std::string(100000, '[')), JsonError);
    CHECK_THROWS_WITH_AS(Json(1.5).AsInteger(), "expected a whole number, found 1.5", JsonError);
}

// Searching every key one by one, this size would take many minutes.
TEST_CASE("a huge object is read, and a doubled key is noticed wherever it stands") {
    constexpr int count = 200'000;
    std::string members;
    for (int i = 0; i < count; ++i)
        members += "\"key" + std::to_string(i) + "\":1,";
    // The first 32 keys are searched one by one, so key31 is the last of those and key32 the first
    // that is looked up in the map.
    const Json huge = Json::Parse("{" + members + R"("key31":2,"key32":3,"key999":{"a":4}})");
    CHECK(huge.Size() == count);
    CHECK(huge["key31"].AsInteger() == 2);
    CHECK(huge["key32"].AsInteger() == 3);
    CHECK(huge.Items()[999].Write() == R"({"a":4})");

    // Keeps key0 to key99, so that one doubled key falls among the first 32 and the other beyond
    // them.
    members.resize(members.find("\"key100\""));
    for (const std::string doubled : {"key0", "key99"})
        CHECK_THROWS_WITH(Json::Parse("{" + members + '"' + doubled + "\":2}", Json::DoubledKeys::Refuse),
                          doctest::Contains("stands twice"));
}
