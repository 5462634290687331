/*
 * Chooses which audio, window and graphics the engine's globals hold: the null twins, or a real
 * window with OpenGL.
 */
#include "engine/Devices.h"

#include "engine/core/Globals.h"
#include "platform/audio/RecordingAudio.h"
#include "platform/graphics/GlGraphics.h"
#include "platform/graphics/NullGraphics.h"
#include "platform/window/NullWindow.h"

void ProvideNullDevices() {
    Provide<Audio, RecordingAudio>();
    Provide<Window, NullWindow>();
    Provide<Graphics, NullGraphics>();
}

SdlWindow& ProvideWindow(const SdlWindow::Settings& settings) {
    // The window comes first, since OpenGL needs a context, which belongs to a window.
    SdlWindow& window = Provide<Window, SdlWindow>(settings);
    Provide<Graphics, GlGraphics>();
    return window;
}
