/*
 * Turns the seconds left and the offer flag into the look of a button: whether it can be pressed,
 * and which one of three texts shows, if any.
 */
#include "settlement/rewards/LockedTimeItemRender.h"

#include "engine/ui/controls/Button.h"
#include "foundation/ui/elements/TextExtended.h"

COMPONENT(LockedTimeItemSettings, loading, timeHours, timeMinutes)

LockedTimeItemRender::LockedTimeItemRender(const Ref<Node>& locked)
    : root(locked), button(locked->Get<Button>()),
      settingsLocked(locked->GetInChildren<LockedTimeItemSettings>(Among::All)) {}

void LockedTimeItemRender::SetLock(int leftSec, bool isUnlock) {
    const auto left = TimeSpan::FromSeconds(leftSec);
    const bool counting = leftSec > 0;
    const bool withHours = left.Hours() > 0;
    button->interactable = !counting && isUnlock;
    settingsLocked->loading->GetNode().SetActive(!counting && !isUnlock);
    settingsLocked->timeHours->GetNode().SetActive(withHours);
    settingsLocked->timeMinutes->GetNode().SetActive(counting && !withHours);
    // 7920 seconds show as 2 hours 12 minutes, and 65 seconds as 2 minutes: minutes alone are
    // rounded up, so the last second still shows 1.
    if (withHours)
        settingsLocked->timeHours->AddValue(left.Hours(), left.Minutes(), false);
    else if (counting)
        settingsLocked->timeMinutes->AddValue(Math::CeilToInt(left.TotalMinutes()));
}
