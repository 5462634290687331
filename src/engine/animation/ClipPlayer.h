#pragma once

#include "engine/animation/ClipHost.h"

#include <span>

/// How one clip of a player stands. Code may set all but `clip`.
struct ClipState {
    const Clip* clip;
    float speed = clip->speed; ///< Negative plays backwards.
    bool loop = clip->loop;
    double time = 0;
    bool playing = false;
    bool atStart = true;
};

/// Plays clips by name, one on each layer. A clip that has ended leaves its last pose.
class ClipPlayer : public ClipHost {
public:
    enum class Stopping { SameLayer, All };

    std::string defaultClip; ///< Without it, the `start` of the file.
    bool autoplay = false;   ///< Plays the default clip whenever the node is switched on.

    void Fields(FieldVisitor& v) override;
    void Check() const override;
    void OnEnable() override;
    void OnDisable() override { Stop(); }

    /// One that is playing already goes on; one that runs backwards from 0 starts at its end.
    /// False where there is no such clip.
    bool Play(std::string_view name, Stopping stopping = Stopping::SameLayer);
    bool Play() { return Play(DefaultClip()); }
    bool Restart(std::string_view name);
    /// Stopping also rewinds.
    void Stop(std::string_view name);
    void Stop();
    void Rewind(std::string_view name);
    /// Shows that moment of a clip at once, without playing it.
    void Sample(std::string_view name, float time);

    bool IsPlaying(std::string_view name) const;
    bool IsPlaying() const;
    std::string_view DefaultClip() const;

    /// Throws `Absent` where there is no such clip.
    ClipState& State(std::string_view name);
    std::span<ClipState> States();

private:
    void Step(double seconds) override;
    void Advance(ClipState& state, double seconds);

    std::vector<ClipState> states;
};
