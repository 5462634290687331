/*
 * Lists the fields of the loading screen's binding for the field visitor.
 */
#include "foundation/ui/progress/LoadingFormBinding.h"

COMPONENT(LoadingFormBinding, picture, labelPrecent, labelFailMessage, version, pictures, topPanel,
          btnRepeatAuth)
