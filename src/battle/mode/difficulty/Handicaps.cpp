#include "battle/mode/difficulty/Handicaps.h"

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
