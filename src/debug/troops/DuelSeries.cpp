/*
 * Plays a full round of duels between the troop kinds and prints the shares of wins. `Hold` awaits
 * one `Duel` after another, which adds its winner to `wins`; `Report` reads that map when all are
 * done, and then the loop is told to quit.
 */
#include "debug/troops/DuelSeries.h"

#include "engine/core/Loop.h"
#include "engine/core/Random.h"
#include "platform/Console.h"

COMPONENT(DuelSeries, fightsPerPair, budget, longestFight)

namespace {

std::string NameOf(size_t kind) {
    return Localized(TroopKind::All()[kind].name);
}

} // namespace

Routine DuelSeries::Hold() {
    // `other` stays below `one`, so a pair is met once and no kind fights itself. The places swap
    // with each fight: of 100 fights, either kind has 50 as blue.
    for (size_t one = 0; one < TroopKind::All().size(); ++one)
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
    for (const auto& [side, place] : {std::pair(Side::First, blue), std::pair(Side::Second, red)}) {
        const auto& kind = TroopKind::All()[place];
        // With 200 to spend at a price of 30, 6.67 squads are affordable: a luck of 0.5 makes it
        // 7, one of 0.2 leaves 6.
        for (int left = Math::FloorToInt(people / float(kind.price) + luck); left > 0; --left)
            fight->Enlist(side, 0, kind.id);
    }

    const float stalledAt = The<Clock>().Time() + longestFight;
    for (fight->Reinforce(); !fight->IsOver(); fight->Reinforce()) {
        if (The<Clock>().Time() > stalledAt) {
            Console::Error("{} against {} has stalled.", NameOf(blue), NameOf(red));
            co_return;
        }
        co_await GameSeconds(0.25);
    }
    // A draw adds to neither entry, nor does a stalled fight, yet both still count in the divisor
    // of the shares.
    wins[{blue, red}] += fight->Winner() == Side::First;
    wins[{red, blue}] += fight->Winner() == Side::Second;
}

void DuelSeries::Report() {
    const size_t kinds = TroopKind::All().size();
    std::string head = fmt::format("{:10}", "% won");
    for (size_t column = 0; column < kinds; ++column)
        head += fmt::format("{:>10}", NameOf(column));
    fmt::print("{}{:>10}\n", head, "field");

    for (size_t row = 0; row < kinds; ++row) {
        std::string line = fmt::format("{:10}", NameOf(row));
        int total = 0;
        for (size_t column = 0; column < kinds; ++column) {
            total += wins[{row, column}];
            line += fmt::format(
                "{:>10}", row == column ? "-" : std::to_string(100 * wins[{row, column}] / fightsPerPair));
        }
        fmt::print("{}{:>10}\n", line, 100 * total / (fightsPerPair * (int(kinds) - 1)));
    }
}
