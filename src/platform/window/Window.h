#pragma once

#include "platform/window/InputEvent.h"

#include <vector>

/// The desktop's window that the game shows in.
class Window {
public:
    virtual ~Window() = default;

    /// What happened since the last call, oldest first.
    virtual std::vector<InputEvent> Poll() = 0;
    /// Sleeps until something happens, or for that long.
    virtual void Wait(double atMostSeconds) = 0;
    /// In real pixels, of which a high-density screen has more than its desktop counts.
    virtual glm::ivec2 Size() const = 0;
    /// Whether anybody can see it: not without a display, nor while it is minimised.
    virtual bool IsVisible() const = 0;
    virtual void Minimize() = 0;
    /// Tells input methods in which field of the window the player types, so that they open beside it.
    virtual void TypeAt(glm::ivec2 corner, glm::ivec2 size) = 0;
    /// Shows what was drawn into the window.
    virtual void Present() = 0;
};
