#include "settlement/construction/Progress3DUI.h"

#include "engine/core/Strings.h"
#include "engine/scene/Node.h"

COMPONENT(Progress3DUI, slider, textTime)

void Progress3DUI::SetProgress(float progress, float secondsLeft) {
    slider->fill = Math::Clamp01(progress);
    const auto left = TimeSpan::FromSeconds(std::max(secondsLeft, 0.f));
    const char* pattern = left.TotalHours() >= 1 ? "{0:D2}:{1:D2}:{2:D2}" : "{1:D2}:{2:D2}";
    textTime->SetText(Strings::Format(pattern, left.Hours(), left.Minutes(), left.Seconds()));
}
