#pragma once

#include "app/spare/Commands.h"
#include "app/spare/KeyCommand.h"
#include "engine/core/Ref.h"

namespace InputSystem {

/// Turns shortcuts into commands of the type `U` for a receiver.
template <std::derived_from<IReceiver> T, std::derived_from<ICommand> U> class InputManager {
public:
    Ref<IInputScheme> input; ///< For its owner, who sets and polls it.

    explicit InputManager(Ref<T> reciever) : reciever(std::move(reciever)) {}

    void AddKey(KeyCommand keyCommand, U actionCommand) {
        keyEvents.push_back({keyCommand, std::move(actionCommand)});
    }

    /// For every frame. All shortcuts that fire are handed over, in the order in which they were added.
    void ProcessKeys() {
        const auto [ctrl, shift, alt] = Modifiers::Held();
        // By index and as a copy: the receiver may add keys.
        for (size_t i = 0; i < keyEvents.size() && reciever; ++i)
            if (keyEvents[i].IsKeyCommand(ctrl, shift, alt))
                reciever->SetCommand(U(keyEvents[i].command));
    }

private:
    std::vector<KeyEvent<U>> keyEvents;
    Ref<T> reciever;
};

} // namespace InputSystem
