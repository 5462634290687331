#pragma once

#include <optional>
#include <string>

#include "engine/core/Math.h"
#include "engine/core/Ref.h"

class Node;
class PlayingSound;

/// What one play changes about its item: `Play("click", {.volume = 0.5f, .delay = 1})`.
struct SoundOptions {
    float volume = 1;
    float pitch = 1;
    float delay = 0;
    std::optional<Vec3> at; ///< A place in the world.
    Ref<Node> on;           ///< Follows that node; a loop ends when the node is gone or off.
};

/// A look at one play of a sound. Safe to keep, to drop, and to use when it is empty or the sound is over.
class Sound {
public:
    Sound() = default;
    explicit Sound(Ref<PlayingSound> playing) : playing(std::move(playing)) {}

    /// Also while it waits for its delay or is paused; no longer while it fades out.
    bool IsPlaying() const;
    explicit operator bool() const { return IsPlaying(); }
    /// Of its item; empty once it is over.
    std::string Name() const;
    /// Without a time it fades as its item says.
    void Stop(std::optional<float> fadeSeconds = {}) const;
    void Pause() const;
    void Resume() const;

private:
    Ref<PlayingSound> playing;
};
