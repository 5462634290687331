/*
 * Writes the time a build still needs into the boost tip, worded by `BuildCountdown`, or does
 * nothing when there is no such tip.
 */
#include "settlement/construction/BuildScreen.h"

#include "engine/text/Localization.h"
#include "screens/tips/Tip.h"
#include "settlement/construction/BuildCountdown.h"

void BuildScreen::TellTimeLeft(float seconds) {
    const auto tip = StoreTips::Find("Tip.Boost");
    if (!tip)
        return;
    tip->text->SetDefaultText(Localized(tip->tag));
    tip->text->AddValue(BuildCountdown::TimeText(seconds));
}
