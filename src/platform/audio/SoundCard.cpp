#include "platform/audio/SoundCard.h"

#include <chrono>
#include <condition_variable>
#include <cstdlib>
#include <dlfcn.h>

#include "platform/Console.h"

namespace {

void IgnoreAlsaError(const char*, int, const char*, int, const char*, ...) {}

/// Without a card, the sound libraries would fill the terminal with every step of their search for one.
void HushLibraries() {
    setenv("ALSOFT_LOGLEVEL", "0", 0);
    if (void* alsa = dlopen("libasound.so.2", RTLD_LAZY))
        if (void* setHandler = dlsym(alsa, "snd_lib_error_set_handler"))
            reinterpret_cast<int (*)(decltype(&IgnoreAlsaError))>(setHandler)(IgnoreAlsaError);
}

} // namespace

SoundCard::SoundCard() {
    HushLibraries();
    feeder = std::jthread([this](const std::stop_token& stop) { Run(stop); });
}

void SoundCard::Run(const std::stop_token& stop) {
    const bool opened = Open(alcOpenDevice(nullptr), nullptr);
    if (!opened)
        Console::Warning("There is no sound card: the game stays silent.");
    // A stop ends the pause at once, or the game would take longer to quit.
    std::mutex pause;
    std::unique_lock lock(pause);
    std::condition_variable_any ended;
    while (!stop.stop_requested()) {
        Feed();
        ended.wait_for(lock, stop, std::chrono::milliseconds(opened ? 5 : 50), [] { return false; });
    }
}
