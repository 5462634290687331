/*
 * Lists the fields of the progress window's component, to come after those of its base
 * AnimationEventReciever.
 */
#include "settlement/rewards/ProgressUnlockItemSettigs.h"

#include "foundation/ui/elements/TextExtended.h"
#include "foundation/ui/progress/ProgressBarBinding.h"

COMPONENT_AFTER(ProgressUnlockItemSettigs, AnimationEventReciever, counterScore, counterFights, nameItem,
                progressBar, nameRootGo, picture, previewsPlace, images)
