/*
 * Shifts its node at Start if the display's aspect, rounded down, exceeds the threshold: 16:9
 * counts as 1, so a threshold of 1 takes 2:1 or wider.
 */
#include "foundation/spare/scene/AspectRatioOffsetPosition.h"

#include "engine/Display.h"

COMPONENT(AspectRatioOffsetPosition, aspectRatioIsGreate, offsetLocalPosition)

void AspectRatioOffsetPosition::Start() {
    if (aspectRatioIsGreate < std::floor(The<Display>().Aspect()))
        GetNode().SetOffset(GetNode().Offset() + offsetLocalPosition);
}
