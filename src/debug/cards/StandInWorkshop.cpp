/*
 * Simulates a production building with routines that meet in the shared counter goods: Produce
 * raises it, and one Carry for each worker place lowers it. A carried load may end in another
 * workshop's Receive, which raises supplies there and so lets that workshop's Produce go on. Awake
 * has to run before the routines, since they read the upgrade and the slots that it sets.
 */
#include "debug/cards/StandInWorkshop.h"

#include "engine/time/Waits.h"
#include "progression/production/WorkshopUpgradeUI.h"
#include "screens/registry/GameRegister.h"

COMPONENT(StandInWorkshop, baseInterval, baseCapacity, tripSeconds, deliversTo, supplies)

namespace {

constexpr int mostSupplies = 10;

std::shared_ptr<StateSlots> FreshSlots(HeroPlace place) {
    if (place == HeroPlace::Field)
        return std::make_shared<StateSlotsField>();
    if (place == HeroPlace::Mill)
        return std::make_shared<StateSlotsMill>();
    return std::make_shared<StateSlotsCutblock>();
}

} // namespace

void StandInWorkshop::Awake() {
    // The order matters: Place() reads upgrade, and the register gets the workshop last, when
    // Slots() has something to return.
    upgrade = GetNode().Get<WorkshopUpgrade>();
    slots = FreshSlots(Place());
    The<GameRegister>().Objects.Registry(*this);
}

void StandInWorkshop::Start() {
    Run(Produce());
    for (int i = 0; i < StateSlots::workerPlaces; ++i)
        Run(Carry(i));
}

float StandInWorkshop::CycleSeconds() const {
    const float boost = slots->Booster.WorkerSpeedMultiplier();
    return upgrade->EffectiveInterval(baseInterval) / (boost * boost);
}

std::vector<int> StandInWorkshop::WorkerIds() const {
    std::vector<int> ids;
    // Ids count from 1, so two open places give {1, 2}. The loop has no bound of its own: it needs
    // IsWorkerPlaceOpen to be false past the last place.
    for (int i = 0; slots->IsWorkerPlaceOpen(i); ++i)
        ids.push_back(i + 1);
    return ids;
}

Routine StandInWorkshop::Produce() {
    for (;;) {
        // With supplies it waits while the store is full, so that none is used up for nothing.
        // Without them the cycle runs on even at full capacity.
        co_await Until([this] { return !supplies || (supplies > 0 && goods < Capacity()); });
        const float seconds = CycleSeconds();
        cycleEnd = The<Clock>().Now(Clock::Kind::Game) + seconds;
        if (upgrade->ui)
            upgrade->ui->StartProduction(supplies ? 1 : 0, seconds);
        if (supplies)
            --*supplies;
        co_await GameSeconds(seconds);

        // Capacity is asked again, because the store may have filled up or the upgrade changed
        // during the wait.
        const int made = goods < Capacity() ? 1 : 0;
        if (upgrade->ui)
            made ? upgrade->ui->AddGoods(goods, made) : upgrade->ui->MaxCapacity();
        goods += made;
    }
}

Routine StandInWorkshop::Carry(int workerIndex) {
    // Staggers the workers: with a trip of 11 seconds they begin after about 3.7, 7.3 and 11
    // seconds.
    co_await GameSeconds(tripSeconds * static_cast<float>(workerIndex + 1) / 3);
    for (;;) {
        co_await Until([=, this] { return goods > 0 && slots->IsWorkerPlaceOpen(workerIndex); });
        // Taken before the next wait, so that no other worker can claim the same item.
        --goods;
        if (upgrade->ui)
            upgrade->ui->TakeForDelivery(goods, 1, workerIndex + 1);
        const float pace = slots->Workers[static_cast<size_t>(workerIndex)].EfficiencyMultiplier() *
                           slots->Booster.WorkerSpeedMultiplier();
        co_await GameSeconds(tripSeconds / pace);
        if (deliversTo)
            deliversTo->Receive();
    }
}

void StandInWorkshop::Receive() {
    if (Supplies() >= mostSupplies)
        return;
    if (upgrade->ui)
        upgrade->ui->AddSupplies(Supplies(), 1);
    supplies = Supplies() + 1;
}
