/*
 * Turns short texts into notes and chords for the synthesizer. A phrase is split at spaces into
 * words; each word is a bar line, a rest, or one or more pitches that begin together, and moves
 * the count of steps on. Chords are split into bars at spaces and within a bar at commas. Whatever
 * cannot be read ends in Refuse, whose exception quotes the text, so no half-read phrase gets out.
 */
#include "engine/sound/synth/Notation.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <stdexcept>

#include <fmt/format.h>

namespace Synth {
namespace {

[[noreturn]] void Refuse(std::string_view text, std::string_view expected) {
    throw std::invalid_argument(fmt::format("\"{}\" is not {}", text, expected));
}

std::vector<std::string_view> Pieces(std::string_view text, char separator) {
    std::vector<std::string_view> pieces;
    // Empty pieces are skipped, so several spaces in a row count as one. The pieces are views into
    // the text and last only as long as it does.
    for (size_t at = 0, end; at < text.size(); at = end + 1) {
        end = std::min(text.find(separator, at), text.size());
        if (end > at)
            pieces.push_back(text.substr(at, end - at));
    }
    return pieces;
}

bool TakeSuffix(std::string_view& text, std::string_view suffix) {
    bool found = text.ends_with(suffix);
    if (found)
        text.remove_suffix(suffix.size());
    return found;
}

template <class T> T Positive(std::string_view text, std::string_view expected) {
    T value{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // The number must fill the whole text, so "4x" is refused. The range is tested by what is
    // allowed, because a NaN fails every comparison and is refused that way too.
    if (error != std::errc() || end != text.data() + text.size() || !(value > 0 && value < 20000))
        Refuse(text, expected);
    return value;
}

/// Takes "F#" off the front and answers its semitones above C.
int TakeLetter(std::string_view& text) {
    // The place of a letter in this string is its semitone: C is 0, E 4, F 5, B 11. A space would
    // be found as well, but callers pass pieces already split at spaces.
    size_t semitone = text.empty() ? text.npos : std::string_view("C D EF G A B").find(text.front());
    if (semitone == text.npos)
        Refuse(text, "a note");
    int shift = text.substr(1).starts_with('#') ? 1 : text.substr(1).starts_with('b') ? -1 : 0;
    text.remove_prefix(shift == 0 ? 1 : 2);
    return static_cast<int>(semitone) + shift;
}

void ReadPitch(std::string_view text, WrittenNote& note) {
    // Has to come before the test for a digit, since "440hz" begins with one too.
    if (TakeSuffix(text, "hz")) {
        note.hz = Positive<float>(text, "a frequency");
    } else if (text.front() >= '0' && text.front() <= '9') {
        note.chordTone = Positive<int>(text, "a tone of a chord");
    } else {
        int semitone = TakeLetter(text);
        // A4 gives 12 × (4 + 1) + 9 = 69, which Hertz turns into 440. Octaves begin at 1, as
        // Positive refuses 0.
        note.hz = Hertz(12 * (Positive<int>(text, "an octave") + 1) + semitone);
    }
}

Chord ReadChord(std::string_view text) {
    // Roots stay between F and E, so that an accompaniment does not leap about.
    int semitone = TakeLetter(text);
    // C becomes 48 and E 52, but F goes down to 41 and B to 47.
    Chord chord{semitone < 5 ? 48 + semitone : 36 + semitone};
    if (text == "m" || text == "dim")
        chord.third = 3;
    else if (text == "sus")
        chord.third = 5;
    else if (!text.empty())
        Refuse(text, "a kind of chord");
    chord.fifth = text == "dim" ? 6 : 7;
    return chord;
}

} // namespace

int Chord::Key(int number) const {
    // Tones count from 1, and number must not be less. After three tones they go on an octave
    // higher: 4 is the root plus 12, 5 the third plus 12.
    int above[] = {0, third, fifth};
    return root + 12 * ((number - 1) / 3) + above[(number - 1) % 3];
}

float Hertz(float key) {
    // Each 12 keys double the frequency: key 57 gives 220.
    return 440 * std::exp2((key - 69) / 12);
}

Phrase ReadPhrase(std::string_view text, std::optional<int> stepsPerBar) {
    Phrase phrase;
    int bars = 0;
    for (std::string_view word : Pieces(text, ' ')) {
        if (word == "|") {
            // Compares the steps since the start of the phrase, not those of one bar: in "C4:7 |
            // D4:9" with 8 steps to a bar, the first line comes at 7 and is refused, although the
            // whole adds up to 16. Steps after the last line are not compared here.
            if (stepsPerBar && phrase.steps != ++bars * *stepsPerBar)
                throw std::invalid_argument(fmt::format("bar {} does not have {} steps", bars, *stepsPerBar));
            continue;
        }
        WrittenNote note{phrase.steps};
        size_t colon = word.find(':');
        if (colon != word.npos)
            note.steps = Positive<float>(word.substr(colon + 1), "a number of steps");
        word = word.substr(0, colon);
        // The mark stands before the colon, which is cut off by now: "C4+E4!:2" is two stressed
        // notes of two steps that begin together.
        note.stress = TakeSuffix(word, "!") ? 1.35f : TakeSuffix(word, "?") ? 0.55f : 1;
        for (std::string_view pitch : Pieces(word, '+')) {
            // A rest adds no note, but its steps still count below.
            if (pitch != "-")
                ReadPitch(pitch, phrase.notes.emplace_back(note));
        }
        phrase.steps += note.steps;
    }
    return phrase;
}

std::vector<std::vector<Chord>> ReadChords(std::string_view text) {
    std::vector<std::vector<Chord>> bars;
    for (std::string_view bar : Pieces(text, ' ')) {
        auto& chords = bars.emplace_back();
        for (std::string_view chord : Pieces(bar, ','))
            chords.push_back(ReadChord(chord));
        // A bar of nothing but commas is refused, so each bar in the result has at least one
        // chord.
        if (chords.empty())
            Refuse(bar, "a chord");
    }
    return bars;
}

} // namespace Synth
