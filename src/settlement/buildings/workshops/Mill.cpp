/*
 * Turns delivered grain into bread in a routine that runs while there is enough grain and room.
 * AddGrain starts it, TakeBread empties the stock, and Update copies both counts to the text and
 * piles in each frame. All of them share the saved record. The screen gets the old count with an
 * addition, but the remaining count with a removal, so keep those calls on their side of the
 * change.
 */
#include "settlement/buildings/workshops/Mill.h"

#include "engine/scene/Node.h"
#include "engine/time/Waits.h"
#include "foundation/ui/elements/TextExtended.h"
#include "progression/production/WorkshopUpgradeUI.h"
#include "screens/notices/FloatingNotifyPool.h"
#include "screens/registry/GameRegister.h"
#include "settlement/buildings/GoodsPile.h"

COMPONENT_AFTER(Mill, Workshop, maxGrain, grainToBreadRatio, breadText, grainPile, breadPile, state)

Mill::Mill() : Workshop({HeroPlace::Mill, WaypointLayer::mill, TutorialActions::AddWorkerMill}, 3, 10) {}

void Mill::Update() {
    if (breadText)
        breadText->AddValue(state->currentBread);
    if (grainPile)
        grainPile->Show(state->currentGrain);
    if (breadPile)
        breadPile->Show(state->currentBread);
}

void Mill::SetState(std::shared_ptr<MillState> newState) {
    state = std::move(newState);
    TakeUp(state->slots);
}

void Mill::AddGrain(int amount) {
    // With 8 of 10 grain in store, a delivery of 5 keeps 2.
    const int kept = std::min(amount, maxGrain - state->currentGrain);
    if (const auto screen = Screen())
        screen->AddSupplies(state->currentGrain, kept);
    state->currentGrain += kept;
    TryStartProcessing();
}

int Mill::TakeBread(int amount, int id) {
    const int taken = std::min(amount, state->currentBread);
    state->currentBread -= taken;
    if (const auto screen = Screen())
        screen->TakeForDelivery(state->currentBread, taken, id);
    return taken;
}

void Mill::TryStartProcessing() {
    // One routine is enough, since it checks the grain again after each loaf and so uses later
    // deliveries too. A second one would bake in parallel.
    if (!IsProcessing())
        baking = Run(Bake());
}

Routine Mill::Bake() {
    // The lower bound of 1 keeps an empty mill from baking when the ratio is 0.
    while (state->currentGrain >= std::max(1, grainToBreadRatio) && state->currentBread < capacity) {
        if (const auto screen = Screen())
            screen->StartProduction(grainToBreadRatio, productionInterval);
        state->currentGrain -= grainToBreadRatio;
        co_await GameSeconds(BeginCycle());

        // Checked again because the bread may have changed during the wait.
        if (state->currentBread < capacity) {
            if (const auto screen = Screen())
                screen->AddGoods(state->currentBread, 1);
            ++state->currentBread;
            if (notifyPool)
                notifyPool->SpawnNotify(GetNode().Position() + notifyOffset);
        }
        HideTipIfStaffed();
    }
}
