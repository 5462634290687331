/*
 * Registers the component that hands on the texts of clips.
 */
#include "foundation/animation/AnimationEventReciever.h"

REGISTER_COMPONENT(AnimationEventReciever);
