#pragma once

#include "engine/tweens/Curve.h"

#include <array>
#include <optional>

/// What a clip does to one field.
struct ClipTrack {
    std::array<Curve, 4> parts; ///< One without keys leaves that part at rest.
    bool relative = false;
    float end = 0;
};

/// A text that a clip reports when it passes that moment.
struct ClipEvent {
    float time = 0;
    std::string text;
};

/// A motion of a few fields in and below a node, and at the same time a state of an `Animator`.
struct Clip {
    std::string name;
    float length = 0;
    float speed = 1;
    bool loop = false;
    bool scatter = false; ///< Shows every node at another point of the loop.
    float stagger = 0;    ///< By how much each child follows the one before, in tracks on "*".
    int layer = 0;
    int speedBy = -1; ///< The parameter that multiplies the speed.
    int timeBy = -1;  ///< The parameter that says, from 0 to 1, which moment shows.
    std::vector<std::optional<ClipTrack>> tracks; ///< By the index of the field in the set.
    std::vector<ClipEvent> events;                ///< In the order of time.

    /// Adds the texts on the way from one moment to another, in either direction and round a loop. The moment
    /// `from` itself counts only at the start of a run.
    void CollectEvents(double from, double to, bool looping, bool atStart,
                       std::vector<std::string_view>& texts) const;
};
