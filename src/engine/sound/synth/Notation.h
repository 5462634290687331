#pragma once

#include <optional>
#include <string_view>
#include <vector>

// Notes are written with blanks between them:
//   C4 F#5 Bb3   a pitch by name       700hz   a pitch by frequency      -   a rest
//   1 2 3 4 …    the tones of the chord that sounds, upwards from its root (4 is the root an octave higher)
//   C4+E4        together              C4:3    three steps long          C4! C4?:2   stressed, soft
//   |            a bar line
// Chords are a root with `m`, `dim` or `sus` where it is not major, one to a bar; `G,D` shares a bar.
// All of these throw `std::invalid_argument` for what they cannot read.

namespace Synth {

struct Chord {
    int root = 0; ///< A key of the octave below the middle C, as `Hertz` counts them.
    int third = 4, fifth = 7;

    /// The key of its first, second … tone.
    int Key(int number) const;
};

struct WrittenNote {
    float at = 0, steps = 1;
    float hz = 0;
    int chordTone = 0; ///< In place of `hz`.
    float stress = 1;
};

struct Phrase {
    std::vector<WrittenNote> notes;
    float steps = 0;
};

/// Keys count semitones; 69 is the A of 440 Hz.
float Hertz(float key);
/// With `stepsPerBar`, every bar line has to stand where a bar ends.
Phrase ReadPhrase(std::string_view text, std::optional<int> stepsPerBar = {});
/// The chords of each bar.
std::vector<std::vector<Chord>> ReadChords(std::string_view text);

} // namespace Synth
