#pragma once

#include "platform/window/InputEvent.h"

namespace InputSystem {

/// Which of the modifier keys on the left are held, or have to be.
struct Modifiers {
    bool leftCtrl = false, leftShift = false, leftAlt = false;

    static Modifiers Held();
};

/// A key with the modifiers that it needs.
struct KeyCommand {
    /// Fires in every frame while the key is held; else only when it goes down.
    bool toggle = true;
    /// Without a key, any one of the modifiers is enough.
    KeyCode keyCodes = KeyCode::Unknown;
    bool leftCtrl = false, leftShift = false, leftAlt = false;

    bool Fires(Modifiers held) const;
    /// Whatever modifiers are held.
    bool KeyFires() const;
};

/// A shortcut and the command that it stands for.
template <class T> struct KeyEvent {
    KeyCommand keyCommand;
    T command;

    bool IsKeyCommand(bool leftCtrl, bool leftShift, bool leftAlt) const {
        return keyCommand.Fires({leftCtrl, leftShift, leftAlt});
    }
    bool IsKeyCommand() const { return keyCommand.KeyFires(); }
};

} // namespace InputSystem
