/*
 * Decides from the current input whether a shortcut fires: the modifiers are checked first, then
 * the key itself.
 */
#include "app/spare/KeyCommand.h"

#include "engine/core/Globals.h"
#include "engine/input/Input.h"

namespace InputSystem {

Modifiers Modifiers::Held() {
    const auto& input = The<Input>();
    return {input.KeyHeld(KeyCode::LeftControl), input.KeyHeld(KeyCode::LeftShift),
            input.KeyHeld(KeyCode::LeftAlt)};
}

bool KeyCommand::Fires(Modifiers held) const {
    if (keyCodes == KeyCode::Unknown)
        return (leftCtrl && held.leftCtrl) || (leftShift && held.leftShift) || (leftAlt && held.leftAlt);
    // Only missing modifiers count. Extra ones do not block, so plain W also fires while Ctrl is
    // held.
    const bool lacksOne =
        (leftCtrl && !held.leftCtrl) || (leftShift && !held.leftShift) || (leftAlt && !held.leftAlt);
    return !lacksOne && KeyFires();
}

bool KeyCommand::KeyFires() const {
    // A shortcut of modifiers alone never fires by this path; only `Fires` handles it.
    if (keyCodes == KeyCode::Unknown)
        return false;
    return toggle ? The<Input>().KeyHeld(keyCodes) : The<Input>().KeyPressed(keyCodes);
}

} // namespace InputSystem
