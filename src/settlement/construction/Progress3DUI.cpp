/*
 * Shows progress, held between 0 and 1, as the bar's fill, and the time left in `BuildCountdown`'s
 * wording.
 */
#include "settlement/construction/Progress3DUI.h"

#include "engine/scene/Node.h"
#include "settlement/construction/BuildCountdown.h"

COMPONENT(Progress3DUI, slider, textTime)

void Progress3DUI::SetProgress(float progress, float secondsLeft) {
    slider->fill = Math::Clamp01(progress);
    textTime->SetText(BuildCountdown::TimeText(secondsLeft));
}
