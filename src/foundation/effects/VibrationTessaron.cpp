/*
 * Turns named occasions into calls to the device's vibrator, as one pulse or as a row of pulses
 * built by `Pulses`.
 */
#include "foundation/effects/VibrationTessaron.h"

#include "engine/core/Globals.h"
#include "platform/device/Vibrator.h"

namespace {

/// Milliseconds of pause and of full strength, in turn.
void Pulses(const std::vector<int>& timings) {
    std::vector<int> amplitudes;
    // Even places are pauses: {0, 40, 15, 40} starts at once, vibrates for 40, rests for 15 and
    // vibrates for 40.
    for (size_t i = 0; i < timings.size(); ++i)
        amplitudes.push_back(i % 2 ? 255 : 0);
    The<Vibrator>().Waveform(timings, amplitudes);
}

} // namespace

void VibrationTessaron::Click() {
    The<Vibrator>().OneShot(20, 250);
}

void VibrationTessaron::Explosion1() {
    Pulses({0, 20, 20, 30, 20, 30});
}

void VibrationTessaron::Explosion2() {
    Pulses({0, 40, 15, 40});
}

void VibrationTessaron::CreateShip() {
    Pulses({0, 10, 20, 10, 20, 10});
}

void VibrationTessaron::ClickBox() {
    Pulses({0, 15, 25, 15, 25, 15});
}

void VibrationTessaron::Completed() {
    The<Vibrator>().OneShot(100, 250);
}
