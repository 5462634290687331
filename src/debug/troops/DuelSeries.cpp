#include "debug/troops/DuelSeries.h"

#include "battle/sides/SideTables.h"
#include "engine/core/Loop.h"
#include "engine/core/Random.h"
#include "platform/Console.h"

COMPONENT(DuelSeries, names, fightsPerPair, budget, longestFight)

namespace {

float PriceOf(std::string_view kind) {
    const auto& prices = SideTables::Player().priceUnits;
    const auto entry = std::ranges::find(prices, kind, &PriceUnits::kindID);
    if (entry == prices.end())
        throw Absent(fmt::format("{} has no price", kind));
    return static_cast<float>(entry->price);
}

} // namespace

Routine DuelSeries::Hold() {
    for (size_t one = 0; one < names.size(); ++one)
        for (size_t other = 0; other < one; ++other)
            for (int fight = 0; fight < fightsPerPair; ++fight)
                co_await (fight % 2 ? Duel(one, other) : Duel(other, one));
    Report();
    The<Loop>().Quit();
}

Routine DuelSeries::Duel(size_t blue, size_t red) {
    co_await NextFrame(); // the last fight is cleared away
    const auto fight = Make<Skirmish>(Skirmish::Field{.lanes = {0}}, SourceTroopsData::Standard());

    // What is left over buys one more squad with a chance to match, so on average all is spent.
    const float people = The<Random>().Range(budget.x, budget.y), luck = The<Random>().Value();
    for (const auto& [side, kind] : {std::pair(Side::First, blue), std::pair(Side::Second, red)})
        for (int left = Math::FloorToInt(people / PriceOf(TroopKind::all[kind]) + luck); left > 0; --left)
            fight->Enlist(side, 0, TroopKind::all[kind]);

    const float stalledAt = The<Clock>().Time() + longestFight;
    for (fight->Reinforce(); !fight->IsOver(); fight->Reinforce()) {
        if (The<Clock>().Time() > stalledAt) {
            Console::Error("{} against {} has stalled.", names[blue], names[red]);
            co_return;
        }
        co_await GameSeconds(0.25);
    }
    wins[blue][red] += fight->Winner() == Side::First;
    wins[red][blue] += fight->Winner() == Side::Second;
}

void DuelSeries::Report() const {
    std::string head = fmt::format("{:10}", "% won");
    for (const auto& name : names)
        head += fmt::format("{:>10}", name);
    fmt::print("{}{:>10}\n", head, "field");

    for (size_t row = 0; row < names.size(); ++row) {
        std::string line = fmt::format("{:10}", names[row]);
        int total = 0;
        for (size_t column = 0; column < names.size(); ++column) {
            total += wins[row][column];
            line += fmt::format(
                "{:>10}", row == column ? "-" : std::to_string(100 * wins[row][column] / fightsPerPair));
        }
        fmt::print("{}{:>10}\n", line, 100 * total / (fightsPerPair * (std::ssize(names) - 1)));
    }
}
