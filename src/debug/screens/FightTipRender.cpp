/*
 * Keeps one current side bubble and swaps it: the old one is triggered to leave and destroyed on a
 * timer, while the new one is made from the settings' template.
 */
#include "debug/screens/FightTipRender.h"

#include "engine/scene/Templates.h"
#include "foundation/ui/elements/TextExtended.h"

void FightTipRender::ShowSideTip(const std::string& localizeKeyOfTip) {
    constexpr double secondsToLeave = 2;
    if (tip) {
        const auto animator = tip->Get<Animator>();
        if (!animator)
            return;
        animator->SetTrigger("Next");
        // The timer holds its own reference, because `tip` is cleared at once and may already name
        // the next bubble when the two seconds are over.
        Timer::In(*tip, secondsToLeave, [replaced = tip] { replaced->Destroy(); });
        tip = {};
    }
    if (localizeKeyOfTip.empty() || !sideTipSettings)
        return;
    tip = Instantiate(sideTipSettings->tip, sideTipSettings->GetNode());
    tip->SetActive(true);
    if (const auto text = tip->GetInChildren<TextExtended>())
        text->AddValue(localizeKeyOfTip, true);
}

void FightTipRender::Destroy() {
    if (sideTipSettings)
        sideTipSettings->GetNode().Destroy();
}
