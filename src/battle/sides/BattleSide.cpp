/*
 * Builds what one side of a battle has in any kind of battle: a counter of people, made on a
 * template found through the root, and a collector. The counter comes first because the collector
 * works on it. A flag lets repeated switching on or off pass without effect.
 */
#include "battle/sides/BattleSide.h"

#include "battle/sides/BattlePlayerRenderSettings.h"
#include "foundation/ui/forms/Form.h"

BattleSide::BattleSide(Ref<Node> model, const Means& means, Ref<ITimerBattle> timer, int rank)
    : Rank(rank), Side(means.side), battlePlayer(std::move(timer)), root(std::move(model)) {
    People = Make<PeopleCounter>(Form::Create(Templates().peopleCounterModel, means.canvasName),
                                 means.counter, Side);
    People->Counter.onIncrease.Add(*this,
                                   [this](float amount) { StatisticsFight.resourceCollect += amount; });
    CollectorPeople = Make<OrvikCollectorPeople>(means.collector, Side, People);
}

const BattlePlayerRenderSettings& BattleSide::Templates() const {
    return *root->Get<BattlePlayerRenderSettings>();
}

void BattleSide::Activate() {
    if (std::exchange(isActivate, true))
        return;
    People->Activate();
    ActivateCards();
}

// Also stops the collector, which `Activate` does not start.
void BattleSide::Deactivate() {
    if (!std::exchange(isActivate, false))
        return;
    CollectorPeople->Deactivate();
    People->Deactivate();
    DeactivateCards();
}
