/*
 * Passes a waveform to the subclass's Play only while enabled is set; otherwise the request is
 * dropped.
 */
#include "platform/device/Vibrator.h"

#include <fmt/ranges.h>

#include "platform/Console.h"

void Vibrator::Waveform(std::vector<int> timings, std::vector<int> amplitudes) {
    if (enabled)
        Play({std::move(timings), std::move(amplitudes)});
}

void LoggingVibrator::Play(const Vibration& vibration) {
    Console::Info("Vibration: {} ms at {}", vibration.timings, vibration.amplitudes);
}
