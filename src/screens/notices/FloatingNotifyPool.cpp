/*
 * Fills in and launches notices that `Next` chooses: a fresh one from the pool or, when gathering,
 * the latest one while it is still active. Launching that one again restarts its time and place.
 */
#include "screens/notices/FloatingNotifyPool.h"

#include "engine/text/Wording.h"
#include "foundation/ui/elements/TextExtended.h"

COMPONENT(FloatingNotifyPool, notifyTemplate, initialPoolCount, gathers)

FloatingNotify& FloatingNotifyPool::Next() {
    if (!gathers || !latest || !latest->GetNode().ActiveSelf()) {
        latest = Take();
        sum = 0;
    }
    return *latest;
}

void FloatingNotifyPool::SpawnNotify(Vec3 position, int amount) {
    auto& notice = Next();
    // `Next` sets the sum to 0 for a fresh notice, so a single 5 shows "+5"; when gathering, a 3
    // that follows in time shows "+8".
    amount = sum += amount;
    if (const auto label = notice.GetNode().GetInChildren<Wording>())
        label->SetText((amount > 0 ? "+" : "") + std::to_string(amount));
    Launch(notice, position);
}

void FloatingNotifyPool::SpawnNotifyAddValue(Vec3 position, int amount) {
    auto& notice = Next();
    if (const auto pattern = notice.GetNode().GetInChildren<TextExtended>())
        pattern->AddValue(amount);
    Launch(notice, position);
}
