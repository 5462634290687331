/*
 * Lists the fields of a bar's binding for the field visitor.
 */
#include "foundation/ui/progress/ProgressBarBinding.h"

COMPONENT(ProgressBarBinding, scale, backgound, line, offset, worldOffset)
