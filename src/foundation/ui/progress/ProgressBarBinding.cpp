#include "foundation/ui/progress/ProgressBarBinding.h"

#include "engine/paint/Box.h"
#include "engine/paint/Image.h"

COMPONENT(ProgressBarBinding, scale, backgound, line, offset, worldOffset)

void ProgressBarBinding::SetFill(float amount01) const {
    if (const auto box = line.As<Box>())
        box->fill = Math::Clamp01(amount01);
    else
        line.As<Image>()->fill = Math::Clamp01(amount01);
}
