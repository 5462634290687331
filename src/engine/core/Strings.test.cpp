#include "engine/core/Strings.h"

#include <doctest/doctest.h>

using namespace Strings;

TEST_CASE("places are filled the same in every country") {
    CHECK(Format("{1}{0} {2} {3}", 1, "x", true, 0.1f) == "x1 True 0.1");
    CHECK(Format("{0:D2}:{1:00}:{2:D2}", 5, 7, -3) == "05:07:-03");
    CHECK(Format("{0:F1} {0:0.##} {1:0.##} {2:N0} {3:0}", 2.25, 3.0, 1234567, -0.2) ==
          "2.3 2.25 3 1,234,567 0");
    CHECK(Format("{{0}} {5} {x} {", 1) == "{0} {5} {x} {");
}

TEST_CASE("a counter shortens large numbers, and never shows more than there is") {
    const std::pair<int, const char*> cases[] = {{0, "0"},           {9999, "9,999"},   {10000, "10K"},
                                                 {12599, "12.5K"},   {999999, "999K"},  {1200000, "1.2M"},
                                                 {-12500, "-12.5K"}, {2000000000, "2B"}};
    for (const auto& [number, text] : cases)
        CHECK(Format("{0:K}", number) == text);
}

TEST_CASE("a number is the whole text or nothing") {
    CHECK(ParseInt(" +12 ") == 12);
    CHECK(ParseDouble("-1.5") == -1.5);
    for (const auto* text : {"", "12a", "1.5", "+-1", "99999999999"})
        CHECK_FALSE(ParseInt(text));
}

TEST_CASE("splitting keeps empty pieces") {
    CHECK(Split("a^^b^", '^') == std::vector<std::string>{"a", "", "b", ""});
}
