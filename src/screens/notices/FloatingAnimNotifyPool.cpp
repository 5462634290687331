#include "screens/notices/FloatingAnimNotifyPool.h"

#include "engine/scene/Templates.h"
#include "engine/text/Wording.h"
#include "foundation/ui/elements/TextExtended.h"
#include "screens/notices/FloatingAnimNotify.h"

COMPONENT(FloatingAnimNotifyPool, notifyTemplate, initialPoolCount)

void FloatingAnimNotifyPool::Awake() {
    for (int i = 0; i < initialPoolCount; ++i)
        ReturnToPool(Create());
}

void FloatingAnimNotifyPool::OnDestroy() {
    for (const auto& notice : std::exchange(parked, {}))
        if (notice)
            notice->GetNode().Destroy();
}

void FloatingAnimNotifyPool::SpawnNotifyAnim(Vec3 position, const std::string& text) {
    auto& notice = Take();
    if (const auto pattern = notice.GetNode().GetInChildren<TextExtended>())
        pattern->AddValue(text);
    else if (const auto label = notice.GetNode().GetInChildren<Wording>())
        label->SetText(text);
    Launch(notice, position);
}

void FloatingAnimNotifyPool::ReturnToPool(FloatingAnimNotify& notice) {
    notice.GetNode().SetActive(false);
    parked.push_back(notice);
}

FloatingAnimNotify& FloatingAnimNotifyPool::Create() {
    return *Instantiate(notifyTemplate, Math::zero, Math::noTurn, GetNode())->Get<FloatingAnimNotify>();
}

FloatingAnimNotify& FloatingAnimNotifyPool::Take() {
    std::erase(parked, nullptr);
    if (parked.empty())
        return Create();
    auto& oldest = *parked.front();
    parked.pop_front();
    return oldest;
}

void FloatingAnimNotifyPool::Launch(FloatingAnimNotify& notice, Vec3 position) {
    notice.Init(position, [pool = Ref(this)](FloatingAnimNotify& done) {
        if (pool)
            pool->ReturnToPool(done);
    });
}
