#include "platform/window/SdlWindow.h"

#include <SDL.h>
#include <dlfcn.h>
#include <link.h>

#include <memory>
#include <stdexcept>

namespace {

using Kind = InputEvent::Kind;

constexpr const char* offScreenDriver = "offscreen";
constexpr glm::ivec2 fullPicture{1080, 1920};

KeyCode ToKeyCode(const SDL_Keysym& key) {
    const auto after = [](KeyCode first, int steps) { return KeyCode(int(first) + steps); };
    if (key.sym >= SDLK_a && key.sym <= SDLK_z)
        return after(KeyCode::A, key.sym - SDLK_a);
    if (key.sym >= SDLK_0 && key.sym <= SDLK_9)
        return after(KeyCode::Alpha0, key.sym - SDLK_0);
    if (key.sym >= SDLK_F1 && key.sym <= SDLK_F12)
        return after(KeyCode::F1, key.sym - SDLK_F1);
    // By its place: many keyboards have another sign on it.
    if (key.scancode == SDL_SCANCODE_GRAVE)
        return KeyCode::BackQuote;
    using enum KeyCode;
    constexpr std::pair<SDL_Keycode, KeyCode> named[] = {
        {SDLK_SPACE, Space},       {SDLK_RETURN, Return},       {SDLK_KP_ENTER, Return},
        {SDLK_ESCAPE, Escape},     {SDLK_BACKSPACE, Backspace}, {SDLK_DELETE, Delete},
        {SDLK_TAB, Tab},           {SDLK_HOME, Home},           {SDLK_END, End},
        {SDLK_LEFT, LeftArrow},    {SDLK_RIGHT, RightArrow},    {SDLK_UP, UpArrow},
        {SDLK_DOWN, DownArrow},    {SDLK_LSHIFT, LeftShift},    {SDLK_RSHIFT, RightShift},
        {SDLK_LCTRL, LeftControl}, {SDLK_RCTRL, RightControl},  {SDLK_LALT, LeftAlt},
        {SDLK_RALT, RightAlt}};
    for (auto [symbol, code] : named)
        if (symbol == key.sym)
            return code;
    return Unknown;
}

std::optional<InputEvent> TranslateButton(const SDL_MouseButtonEvent& event) {
    if (event.button > SDL_BUTTON_RIGHT)
        return {};
    return InputEvent{.kind = event.state == SDL_PRESSED ? Kind::PointerDown : Kind::PointerUp,
                      .position = {event.x, event.y},
                      .button = event.button == SDL_BUTTON_LEFT    ? 0
                                : event.button == SDL_BUTTON_RIGHT ? 1
                                                                   : 2};
}

std::optional<InputEvent> TranslateWindow(const SDL_WindowEvent& event) {
    constexpr std::pair<SDL_WindowEventID, Kind> known[] = {
        {SDL_WINDOWEVENT_LEAVE, Kind::PointerLeft},    {SDL_WINDOWEVENT_FOCUS_GAINED, Kind::FocusGained},
        {SDL_WINDOWEVENT_FOCUS_LOST, Kind::FocusLost}, {SDL_WINDOWEVENT_MINIMIZED, Kind::Minimized},
        {SDL_WINDOWEVENT_RESTORED, Kind::Restored},    {SDL_WINDOWEVENT_MAXIMIZED, Kind::Restored},
        {SDL_WINDOWEVENT_EXPOSED, Kind::Exposed}};
    for (auto [id, kind] : known)
        if (id == event.event)
            return InputEvent{.kind = kind};
    return {};
}

bool AsksToPaste(const SDL_Keysym& key) {
    return (key.sym == SDLK_v && key.mod & KMOD_CTRL) || (key.sym == SDLK_INSERT && key.mod & KMOD_SHIFT);
}

InputEvent Paste() {
    const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), SDL_free);
    return {.kind = Kind::Text, .text = text ? text.get() : ""};
}

std::optional<InputEvent> Translate(const SDL_Event& event) {
    switch (event.type) {
    case SDL_MOUSEMOTION:
        return InputEvent{.kind = Kind::PointerMove, .position = {event.motion.x, event.motion.y}};
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        return TranslateButton(event.button);
    case SDL_MOUSEWHEEL:
        return InputEvent{.kind = Kind::Wheel,
                          .position = {event.wheel.mouseX, event.wheel.mouseY},
                          .wheel = event.wheel.preciseY};
    case SDL_KEYDOWN:
        if (AsksToPaste(event.key.keysym))
            return Paste();
        [[fallthrough]];
    case SDL_KEYUP:
        return InputEvent{.kind = event.type == SDL_KEYDOWN ? Kind::KeyDown : Kind::KeyUp,
                          .key = ToKeyCode(event.key.keysym),
                          .repeat = event.key.repeat != 0};
    case SDL_TEXTINPUT:
        return InputEvent{.kind = Kind::Text, .text = event.text.text};
    case SDL_WINDOWEVENT:
        return TranslateWindow(event.window);
    case SDL_QUIT:
        return InputEvent{.kind = Kind::Quit};
    default:
        return {};
    }
}

/// Null for all. Without the folder of a session, Wayland only complains on the terminal.
const char* DriversWorthTrying() {
    return SDL_getenv("XDG_RUNTIME_DIR") || SDL_getenv("WAYLAND_DISPLAY") ? nullptr : "x11";
}

glm::ivec2 PortraitOnDesktop() {
    SDL_Rect desktop{0, 0, 1920, 1080};
    SDL_GetDisplayUsableBounds(0, &desktop);
    const int height = std::min(desktop.h * 9 / 10, fullPicture.y);
    return {height * 9 / 16, height};
}

SdlWindow::Place PlaceOnDesktop(const SdlWindow::Settings& settings) {
    const glm::ivec2 centered(SDL_WINDOWPOS_CENTERED);
    if (settings.size)
        return {centered, *settings.size};
    if (const auto& kept = settings.place) {
        const SDL_Point grip{kept->corner.x + kept->size.x / 2, kept->corner.y};
        SDL_Rect screen;
        for (int i = 0; SDL_GetDisplayUsableBounds(i, &screen) == 0; ++i)
            if (SDL_PointInRect(&grip, &screen) && kept->size.x <= screen.w && kept->size.y <= screen.h)
                return *kept;
    }
    return {centered, PortraitOnDesktop()};
}

void SetIcon(SDL_Window* window, Pixels icon) {
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> surface(
        SDL_CreateRGBSurfaceWithFormatFrom(icon.bytes.data(), icon.width, icon.height, 32, icon.width * 4,
                                           SDL_PIXELFORMAT_RGBA32),
        SDL_FreeSurface);
    if (surface && !icon.bytes.empty())
        SDL_SetWindowIcon(window, surface.get());
}

/// The software driver keeps a table of the processor's caches for good, and would lose it with every
/// unloading.
void KeepDriverLoaded() {
    std::string driver;
    dl_iterate_phdr(
        [](dl_phdr_info* library, size_t, void* found) {
            if (std::string_view(library->dlpi_name).ends_with("_dri.so"))
                *static_cast<std::string*>(found) = library->dlpi_name;
            return 0;
        },
        &driver);
    if (!driver.empty())
        dlopen(driver.c_str(), RTLD_LAZY | RTLD_NOLOAD | RTLD_NODELETE);
}

} // namespace

SdlWindow::SdlWindow(const Settings& settings) {
    if ((settings.offScreen || !Open(settings, nullptr)) && !Open(settings, offScreenDriver))
        throw std::runtime_error(std::string("OpenGL 3.3 is not available: ") + SDL_GetError());
}

SdlWindow::~SdlWindow() {
    Close();
}

bool SdlWindow::Open(const Settings& settings, const char* driver) {
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, driver ? driver : DriversWorthTrying(),
                            driver ? SDL_HINT_OVERRIDE : SDL_HINT_DEFAULT);
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    // An input method shows what is being composed itself.
    SDL_SetHint(SDL_HINT_IME_INTERNAL_EDITING, "1");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        return false;
    offScreenSize.reset();
    if (std::string_view(SDL_GetCurrentVideoDriver()) == offScreenDriver)
        offScreenSize = settings.size.value_or(fullPicture);

    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    for (SDL_GLattr channel : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE})
        SDL_GL_SetAttribute(channel, 8);
    // Off screen every picture goes into a target of its own, so the surface may be tiny.
    const auto [corner, size] = offScreenSize ? Place{{}, glm::ivec2(16)} : PlaceOnDesktop(settings);
    window = SDL_CreateWindow(settings.title.c_str(), corner.x, corner.y, size.x, size.y,
                              SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    context = window ? SDL_GL_CreateContext(window) : nullptr;
    if (!context) {
        const std::string reason = SDL_GetError();
        Close();
        if (!offScreenSize)
            throw UnusableDisplay("The game needs OpenGL 3.3, which this display does not offer: " + reason);
        return false;
    }
    KeepDriverLoaded();
    SetIcon(window, settings.icon);
    SDL_SetWindowMinimumSize(window, 180, 320);
    SDL_GL_SetSwapInterval(1);
    return true;
}

void SdlWindow::Close() {
    if (context)
        SDL_GL_DeleteContext(std::exchange(context, nullptr));
    if (window)
        SDL_DestroyWindow(std::exchange(window, nullptr));
    SDL_Quit();
}

std::vector<InputEvent> SdlWindow::Poll() {
    std::vector<InputEvent> events;
    for (SDL_Event event; SDL_PollEvent(&event);)
        if (auto translated = Translate(event))
            events.push_back(std::move(*translated));

    const glm::vec2 density = Density();
    for (InputEvent& event : events)
        event.position *= density;
    return events;
}

glm::vec2 SdlWindow::Density() const {
    glm::ivec2 onDesktop;
    SDL_GetWindowSize(window, &onDesktop.x, &onDesktop.y);
    return glm::vec2(Size()) / glm::vec2(glm::max(onDesktop, 1));
}

void SdlWindow::Wait(double atMostSeconds) {
    SDL_WaitEventTimeout(nullptr, int(atMostSeconds * 1000));
}

glm::ivec2 SdlWindow::Size() const {
    glm::ivec2 size;
    SDL_GL_GetDrawableSize(window, &size.x, &size.y);
    return offScreenSize.value_or(size);
}

std::optional<SdlWindow::Place> SdlWindow::PlaceToKeep() const {
    if (offScreenSize || SDL_GetWindowFlags(window) & (SDL_WINDOW_MAXIMIZED | SDL_WINDOW_FULLSCREEN))
        return {};
    Place place;
    SDL_GetWindowPosition(window, &place.corner.x, &place.corner.y);
    SDL_GetWindowSize(window, &place.size.x, &place.size.y);
    // A window manager puts the corner of the frame where a new window asks to be.
    glm::ivec2 frame{0};
    SDL_GetWindowBordersSize(window, &frame.y, &frame.x, nullptr, nullptr);
    place.corner -= frame;
    return place;
}

bool SdlWindow::IsVisible() const {
    return !offScreenSize && !(SDL_GetWindowFlags(window) & SDL_WINDOW_MINIMIZED);
}

void SdlWindow::TypeAt(glm::ivec2 corner, glm::ivec2 size) {
    const std::pair place(corner, size);
    if (std::exchange(typingPlace, place) == place)
        return; // each word about it goes to another process
    const glm::ivec2 from = glm::vec2(corner) / Density(), extent = glm::vec2(size) / Density();
    const SDL_Rect field{from.x, from.y, extent.x, extent.y};
    SDL_SetTextInputRect(&field);
}

void SdlWindow::Minimize() {
    SDL_MinimizeWindow(window);
}

void SdlWindow::Present() {
    SDL_GL_SwapWindow(window);
}
