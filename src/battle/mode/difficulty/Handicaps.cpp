/*
 * Picks the factors for a kind of troop and lays a row's people and gathering settings over a
 * side's data, leaving alone the values that the row does not set.
 */
#include "battle/mode/difficulty/Handicaps.h"

#include "engine/data/DataTable.h"

namespace {
const DataTable<Handicaps> handicapsOnLand("tables/handicaps.json");
}

const Handicaps& Handicaps::OnLand() {
    return *handicapsOnLand;
}

// A kind with an entry of its own takes nothing from `allTroops`; the two are not combined.
const Handicap::Factors& Handicap::FactorsOf(const std::string& kind) const {
    const auto* own = troops.Find(kind);
    return own ? *own : allTroops;
}

void Handicap::ApplyTo(PeopleCounterData& counter, CollectorPeopleData& collector) const {
    if (people)
        counter.counterData.startAmount = *people;
    if (collectFactor)
        collector.precent01CollectPeople = *collectFactor;
    if (!gathers)
        collector.CountCanTakeResourceItemInInterval = 0;
}
