/*
 * Plays one killed start, then one that sees nothing, and checks what a third may find.
 */
#include "debug/series/Diary.h"

#include <doctest/doctest.h>

TEST_CASE("a start finds what its player had at one moment of the last two seconds, and no mixture of two") {
    struct Case {
        const char* name;
        std::vector<std::pair<std::string, int>> found;
        std::string fault;
    };
    const std::vector<Case> cases{
        {"all", {{"gold", 100}, {"walls", 2}}, ""},
        {"the moment before the purchase", {{"walls", 1}, {"gold", 500}}, ""},
        {"the wall, but not its price", {{"walls", 2}, {"gold", 500}}, "no moment had walls 2, gold 500"},
        {"what he had long ago", {{"gold", 20}}, "no moment had gold 20"},
        {"gold that nobody had", {{"gold", 101}}, "no moment had gold 101"},
    };
    // At the kill, at time 10, two moments are possible: gold 100 with walls 2, and gold 500 with
    // walls 1 from before time 9. Gold 20 was replaced at time 5, which is too long ago.
    for (const auto& each : cases) {
        CAPTURE(each.name);
        Diary diary;
        const auto note = [&](int time, const std::string& what, int amount) {
            diary.Read(fmt::format("ledger {}.00 {} {}", time, what, amount));
        };
        diary.Read("start");
        note(1, "gold", 20);
        note(1, "walls", 1);
        note(5, "gold", 500);
        // This is no ledger line, and "fighting" is a state, so neither may leave a trace in the
        // diary.
        diary.Read("moment fighting 5.00");
        note(5, "fighting", 1);
        note(9, "gold", 100);
        note(9, "walls", 2);
        note(10, "wood", 7);
        // This one is killed before it has seen anything.
        diary.Read("start");
        // The start between these two lines has no amounts, so the possible moments pass through
        // it unchanged.
        diary.Read("start");
        note(1, "fighting", 0);
        for (const auto& [what, amount] : each.found)
            note(1, what, amount);
        CHECK(diary.Fault() == each.fault);
        // The mismatching amount is counted too, while "fighting" is not.
        CHECK(diary.Compared() == std::ssize(each.found));
    }
}
