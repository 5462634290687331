#pragma once

#include "platform/graphics/Pixels.h"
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
    /// In the desktop's own pixels, the corner that of the frame around the window.
    struct Place {
        glm::ivec2 corner{0}, size{0};
    };

    struct Settings {
        std::string title;
        Pixels icon;
        /// In the middle of the desktop.
        std::optional<glm::ivec2> size;
        /// Taken where all of that size fits a screen, and the player can reach the window's upper edge
        /// there. Otherwise, and without a size, it is the tallest portrait window that fits the desktop.
        std::optional<Place> place;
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
    void TypeAt(glm::ivec2 corner, glm::ivec2 size) override;
    void Present() override;
    /// Where the next start may open the window: nowhere in particular off screen, or while it fills a
    /// screen.
    std::optional<Place> PlaceToKeep() const;
    bool IsOffScreen() const { return offScreenSize.has_value(); }

private:
    bool Open(const Settings& settings, const char* driver);
    void Close();
    /// Real pixels for each of the desktop's.
    glm::vec2 Density() const;

    SDL_Window* window = nullptr;
    void* context = nullptr;
    std::optional<glm::ivec2> offScreenSize;
    std::pair<glm::ivec2, glm::ivec2> typingPlace;
};
