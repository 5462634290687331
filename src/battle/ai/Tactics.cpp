/*
 * Loads the table of tactics and draws the kind of the next attacker, with `sent` as the weight of
 * each kind. The checks on loading ensure that an attacker can be drawn and that the kinds named
 * as answers exist.
 */
#include "battle/ai/Tactics.h"

#include "engine/core/Random.h"
#include "engine/data/DataTable.h"
#include "player/TroopKind.h"

namespace {

int SumOfSent() {
    int sum = 0;
    for (const auto& kind : TroopKind::All())
        sum += kind.sent;
    return sum;
}

const DataTable<Tactics> standard("tables/tactics.json", [](const Tactics& table) {
    RequireData(!table.attackBands.empty(), "at least one of the \"attackBands\"");
    RequireData(SumOfSent() > 0, "a kind of troop that is \"sent\"");
    for (const auto& enemy : TroopKind::All())
        for (const auto* answers : {&enemy.answersAtBeach, &enemy.answersOnTheWay})
            for (const auto& answer : *answers)
                CheckFile(enemy.file, [&] {
                    RequireData(TroopKind::Find(answer.kind),
                                fmt::format("a kind of troop that answers it, found \"{}\"", answer.kind));
                });
});

} // namespace

const Tactics& Tactics::Standard() {
    return *standard;
}

const std::string& Tactics::DrawAttacker() {
    // With weights 2, 0 and 3, a draw of 0 or 1 falls below zero at the first kind and 2 to 4 at
    // the third; a weight of 0 is never chosen.
    int drawn = The<Random>().Range(0, SumOfSent());
    for (const auto& kind : TroopKind::All())
        if ((drawn -= kind.sent) < 0)
            return kind.id;
    throw Absent("no kind of troop is sent to attack");
}
