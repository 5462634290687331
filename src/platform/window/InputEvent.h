#pragma once

#include <glm/vec2.hpp>

#include <string>

enum class KeyCode {
    Unknown,
    // clang-format off
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Alpha0, Alpha1, Alpha2, Alpha3, Alpha4, Alpha5, Alpha6, Alpha7, Alpha8, Alpha9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Space, Return, Escape, Backspace, Delete, Tab, BackQuote, Home, End,
    LeftArrow, RightArrow, UpArrow, DownArrow,
    LeftShift, RightShift, LeftControl, RightControl, LeftAlt, RightAlt,
    // clang-format on
    Count
};

/// One thing that the player did to the window. Each kind fills the members that name it.
struct InputEvent {
    enum class Kind {
        PointerMove,
        PointerDown,
        PointerUp,
        PointerLeft,
        Wheel,
        KeyDown,
        KeyUp,
        Text,
        FocusGained,
        FocusLost,
        Minimized,
        Restored,
        Exposed, ///< What the window showed is gone, and has to be shown again.
        Quit
    };

    Kind kind = Kind::PointerMove;
    glm::vec2 position{0};          ///< Pointer and wheel: pixels from the upper left, y down.
    int button = 0;                 ///< Pointer: 0 left, 1 right, 2 middle.
    float wheel = 0;                ///< Wheel: notches, positive away from the player.
    KeyCode key = KeyCode::Unknown; ///< Keys.
    bool repeat = false;            ///< KeyDown: the key was held down already.
    std::string text;               ///< Text: what was typed, in UTF-8.

    /// Whether the player did something, beyond moving the pointer over the window.
    bool IsTouch() const { return kind == Kind::PointerDown || kind == Kind::Wheel || kind == Kind::KeyDown; }
};
