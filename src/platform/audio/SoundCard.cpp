#include "platform/audio/SoundCard.h"

#include <chrono>

#include "platform/Console.h"

SoundCard::SoundCard() : feeder([this](const std::stop_token& stop) { Run(stop); }) {}

void SoundCard::Run(const std::stop_token& stop) {
    const bool opened = Open(alcOpenDevice(nullptr), nullptr);
    if (!opened)
        Console::Warning("No sound card was found: the game stays silent");
    while (!stop.stop_requested()) {
        Feed();
        std::this_thread::sleep_for(std::chrono::milliseconds(opened ? 5 : 50));
    }
}
