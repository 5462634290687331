/*
 * Closes a panel in two steps, hiding it first and destroying it in a later call, and can log it
 * as a reward.
 */
#include "naval/meta/quests/QuestPanel.h"

#include "foundation/log/Log.h"

namespace Tessaron {

COMPONENT(QuestPanel, visible)

void QuestPanel::Leave() {
    if (Is(Visibility::Shown))
        visible->Hide();
    else if (Is(Visibility::Hidden))
        GetNode().Destroy();
}

void QuestPanel::LogAsReward() {
    visible->OnShown.Replace(*this, [] { Log::ShowScreen("reward_opened"); });
    visible->OnHidden.Replace(*this, [] { Log::ShowScreen("reward_closed"); });
}

} // namespace Tessaron
