#include "battle/troops/ai/Tactics.h"

#include "engine/core/Random.h"
#include "engine/core/Ref.h"
#include "engine/data/DataTable.h"

namespace {

const DataTable<Tactics> standard("tables/tactics.json");

} // namespace

const Tactics& Tactics::Standard() {
    return *standard;
}

const std::string& Tactics::DrawAttacker() const {
    int sum = 0;
    for (const auto& [kind, weight] : attackWeights)
        sum += weight;
    int drawn = The<Random>().Range(0, sum);
    for (const auto& [kind, weight] : attackWeights)
        if ((drawn -= weight) < 0)
            return kind;
    throw Absent("no kind of troop has a weight for attacks");
}
