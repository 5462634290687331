/*
 * Writes the text into the notice's pattern, or into its plain label where it has no pattern, and
 * only then launches it, so that a reused notice doesn't reappear with its old words.
 */
#include "screens/notices/FloatingAnimNotifyPool.h"

#include "engine/text/Wording.h"
#include "foundation/ui/elements/TextExtended.h"

COMPONENT(FloatingAnimNotifyPool, notifyTemplate, initialPoolCount)

void FloatingAnimNotifyPool::SpawnNotifyAnim(Vec3 position, const std::string& text) {
    auto& notice = Take();
    if (const auto pattern = notice.GetNode().GetInChildren<TextExtended>())
        pattern->AddValue(text);
    else if (const auto label = notice.GetNode().GetInChildren<Wording>())
        label->SetText(text);
    Launch(notice, position);
}
