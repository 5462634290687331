/*
 * Runs an endless cycle of waiting, recounting what lies on the ground and laying one more pickup
 * if there is room. StartWork rebuilds the pickups from the saved count; from then on the pickups
 * decide, and each cycle writes their sum back. Between cycles, each take lowers the count through
 * the handler that LayPickup attaches.
 */
#include "settlement/buildings/workshops/PickupWorkshop.h"

#include "engine/scene/Templates.h"
#include "engine/time/Waits.h"
#include "progression/production/WorkshopUpgradeUI.h"
#include "screens/notices/FloatingNotifyPool.h"
#include "settlement/buildings/workshops/ResourcePickup.h"
#include "settlement/people/CitizenController.h"
#include "settlement/people/CitizenResourceWorker.h"

void PickupWorkshop::Fields(FieldVisitor& v) {
    Workshop::Fields(v);
    v.All("productionAmount, pickupTemplate", productionAmount, pickupTemplate);
}

void PickupWorkshop::StartWork() {
    // Clears the pickups of this good first, or those of an earlier record would be counted along
    // with the new ones.
    for (const auto& pickup : ResourcePickup::Lying(good))
        pickup->GetNode().Destroy();
    // Rounds up so that a remainder gets its own pickup: 7 goods at 3 each make pickups of 3, 3
    // and 1. The cast keeps the division from dropping that remainder.
    const int pickups = std::min(Math::CeilToInt(static_cast<double>(Count()) / productionAmount), capacity);
    for (int i = 1; i <= pickups; ++i)
        LayPickup(i < pickups ? productionAmount : Count() - productionAmount * (pickups - 1));
    // Ends the cycle of an earlier call, so that a reloaded workshop does not produce twice.
    StopRoutines();
    Run(Produce());
}

Routine PickupWorkshop::Produce() {
    while (true) {
        if (const auto screen = Screen())
            screen->StartProduction(productionInterval);
        co_await GameSeconds(BeginCycle());
        EndCycle();
    }
}

void PickupWorkshop::EndCycle() {
    const auto lying = ResourcePickup::Lying(good);
    // Resets the saved count and keeps a reference to it, so the sum below is written directly
    // into the record.
    int& count = Count() = 0;
    for (const auto& pickup : lying)
        count += pickup->amount;

    const auto screen = Screen();
    if (count >= capacity) {
        if (count > capacity)
            count -= lying.back()->amount;
        if (screen) {
            screen->MaxCapacity();
            screen->AddGoods(count, 0);
        }
        return;
    }

    // The last pickup may be smaller: with capacity 7, 6 lying and 3 a cycle, it holds 1.
    const int amount = std::min(productionAmount, capacity - count);
    const auto place = LayPickup(amount);
    if (!place)
        return;
    if (screen)
        screen->AddGoods(count, amount);
    count += amount;
    if (notifyPool)
        notifyPool->SpawnNotify(*place + notifyOffset, amount);
    HideTipIfStaffed();
}

/// Answers where the pickup lies, if there is one.
std::optional<Vec3> PickupWorkshop::LayPickup(int amount) {
    const auto place = pickupTemplate ? ChoosePlace() : std::nullopt;
    if (!place)
        return {};
    const auto node = Instantiate(pickupTemplate, GetNode());
    node->SetPosition(*place);
    const auto pickup = node->Get<ResourcePickup>();
    pickup->resourceType = good;
    pickup->amount = amount;
    pickup->onTake.Add(*this, [this](int taken, CitizenResourceWorker& worker) {
        Count() = std::max(0, Count() - taken);
        if (const auto screen = Screen())
            screen->TakeForDelivery(Count(), taken, worker.citizenController->ID);
    });
    // Activated last: a copy of an inactive template registers only now, when its good, amount and
    // handler are set.
    node->SetActive(true);
    return place;
}
