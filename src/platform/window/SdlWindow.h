#pragma once

#include "platform/window/Window.h"

#include <optional>
#include <stdexcept>

struct SDL_Window;

/// There is a display, but nothing that the game could draw on it with.
struct UnusableDisplay : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// A resizable window with an OpenGL 3.3 context. Where there is no display it lies off screen.
class SdlWindow : public Window {
public:
    struct Settings {
        std::string title;
        /// Without one, the tallest portrait window that fits the desktop.
        std::optional<glm::ivec2> size;
        bool offScreen = false;
    };

    /// Throws `UnusableDisplay`, or another `std::runtime_error` where OpenGL cannot be had off screen.
    explicit SdlWindow(const Settings& settings);
    ~SdlWindow() override;

    std::vector<InputEvent> Poll() override;
    void Wait(double atMostSeconds) override;
    glm::ivec2 Size() const override;
    bool IsVisible() const override;
    void Minimize() override;
    void Present() override;
    bool IsOffScreen() const { return offScreenSize.has_value(); }

private:
    bool Open(const Settings& settings, const char* driver);
    void Close();

    SDL_Window* window = nullptr;
    void* context = nullptr;
    std::optional<glm::ivec2> offScreenSize;
};
