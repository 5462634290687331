#include "screens/notices/FloatingNotifyPool.h"

#include "engine/text/Wording.h"
#include "foundation/ui/elements/TextExtended.h"

COMPONENT(FloatingNotifyPool, notifyTemplate, initialPoolCount)

void FloatingNotifyPool::SpawnNotify(Vec3 position, int amount) {
    auto& notice = Take();
    if (const auto label = notice.GetNode().GetInChildren<Wording>())
        label->SetText((amount > 0 ? "+" : "") + std::to_string(amount));
    Launch(notice, position);
}

void FloatingNotifyPool::SpawnNotifyAddValue(Vec3 position, int amount) {
    auto& notice = Take();
    if (const auto pattern = notice.GetNode().GetInChildren<TextExtended>())
        pattern->AddValue(amount);
    Launch(notice, position);
}
