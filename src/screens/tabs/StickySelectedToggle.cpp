/*
 * Puts the chosen look above the pressed one; a toggle that is off or locked keeps the usual
 * states.
 */
#include "screens/tabs/StickySelectedToggle.h"

REGISTER_COMPONENT(StickySelectedToggle);

ControlState StickySelectedToggle::State() const {
    return IsOn() && IsInteractable() ? ControlState::Selected : Toggle::State();
}
