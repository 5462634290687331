#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/sound/synth/Score.h"

namespace Synth {

/// What one instrument plays. Times are in seconds, pitches in semitones.
struct Part {
    std::string instrument;
    std::string notes; ///< See Notation.h. In a song also "melody" or "second": that line of the tune.
    float at = 0;
    float step = 0.1f; ///< A song sets its own.
    float gain = 1;
    float pan = 0;
    float transpose = 0;

    int repeat = 1;
    float rise = 0; ///< Added to the pitch with each repeat.
    float fade = 1; ///< Multiplies the gain with each repeat.

    float strum = 0;   ///< Between notes that are written together.
    float scatter = 0; ///< Each note comes up to this much later,
    float detune = 0;  ///< is off by up to this much,
    float uneven = 0;  ///< and softer by up to this share.

    FIELDS(instrument, notes, at, step, gain, pan, transpose, repeat, rise, fade, strum, scatter, detune,
           uneven)
};

/// A few bars of music.
struct Tune {
    std::string chords, melody, second;

    FIELDS(chords, melody, second)
};

/// One time through a tune.
struct Section {
    std::string tune;
    std::vector<std::string> players;
    float transpose = 0;

    FIELDS(tune, players, transpose)
};

/// Tunes, the players who may play them, and who plays which in what order.
struct Song {
    float step = 0.25f;
    int stepsPerBar = 8;
    std::map<std::string, Tune> tunes;
    std::map<std::string, Part> players; ///< Their notes repeat to the end of the tune and follow its chords.
    std::vector<Section> form;

    FIELDS(step, stepsPerBar, tunes, players, form)
};

/// How a sound is made: parts that play at once, or a song.
struct Recipe {
    std::vector<Part> parts;
    Song song;
    float gain = 1;
    float room = 0;
    float period = 0; ///< Of a loop; 0 takes the end of what is written.

    FIELDS(parts, song, gain, room, period)
};

/// Null for a name that no instrument has.
using InstrumentFinder = std::function<const Instrument*(const std::string&)>;

/// The same recipe always gives the same score. Throws `std::invalid_argument` for one that cannot be played.
Score Compose(const Recipe& recipe, const InstrumentFinder& findInstrument);

} // namespace Synth
