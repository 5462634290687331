/*
 * Registers UiGroup as a component with its three fields.
 */
#include "engine/ui/UiGroup.h"

COMPONENT(UiGroup, alpha, interactable, takesPointer)
