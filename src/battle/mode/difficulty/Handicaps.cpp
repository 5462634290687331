#include "battle/mode/difficulty/Handicaps.h"

#include "engine/core/Find.h"

const Handicap* Handicaps::Find(const Rows& rows, int number) {
    return FindIf(rows, [&](const Handicap& row) { return row.from <= number && number <= row.to; });
}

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
