#include "platform/Json.h"

#include <doctest/doctest.h>

TEST_CASE("JSON comes back as it was read, in its order") {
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
    CHECK_THROWS_AS(Json::Parse(std::string(100000, '[')), JsonError);
    CHECK_THROWS_WITH_AS(Json(1.5).AsInteger(), "expected a whole number, found 1.5", JsonError);
}
