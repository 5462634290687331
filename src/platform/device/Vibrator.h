#pragma once

#include <vector>

struct Vibration {
    /// Each stretch in milliseconds, and its strength from 0 (a pause) to 255.
    std::vector<int> timings;
    std::vector<int> amplitudes;

    bool operator==(const Vibration&) const = default;
};

/// Shakes the device, unless the player has switched that off.
class Vibrator {
public:
    virtual ~Vibrator() = default;

    bool enabled = false;

    void OneShot(int milliseconds, int amplitude = 255) { Waveform({milliseconds}, {amplitude}); }
    void Waveform(std::vector<int> timings, std::vector<int> amplitudes);

protected:
    virtual void Play(const Vibration& vibration) = 0;
};

/// A desktop cannot shake; it says what it would do.
class LoggingVibrator : public Vibrator {
    void Play(const Vibration& vibration) override;
};

class RecordingVibrator : public Vibrator {
public:
    std::vector<Vibration> played;

private:
    void Play(const Vibration& vibration) override { played.push_back(vibration); }
};
