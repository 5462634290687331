/*
 * Turns a recipe into a sorted list of notes with absolute times, pitches and gains. The sections
 * of the song are laid end to end, then the parts are laid over them from time 0. Both ways end in
 * `AddNotes`, which also collects the instruments and the length. Whatever cannot be played throws
 * on the way, so no half-made score gets out.
 */
#include "engine/sound/synth/Recipe.h"

#include <algorithm>
#include <cmath>
#include <random>
#include <stdexcept>

#include "engine/sound/synth/Notation.h"
#include "engine/sound/synth/Room.h"

namespace Synth {
namespace {

void Require(bool holds, const std::string& complaint) {
    if (!holds)
        throw std::invalid_argument(complaint);
}

template <class T> const T& Named(const std::map<std::string, T>& all, const std::string& name) {
    auto found = all.find(name);
    Require(found != all.end(), fmt::format("the song has no \"{}\"", name));
    return found->second;
}

class Composer {
public:
    Composer(const Recipe& recipe, const InstrumentFinder& findInstrument)
        : recipe(recipe), findInstrument(findInstrument) {}

    Score Compose() {
        // Sections go first because each starts at the `score.period` reached so far, while a part
        // may push that further out.
        for (const Section& section : recipe.song.form)
            AddSection(section);
        for (const Part& part : recipe.parts)
            AddPart(part);
        Require(!score.notes.empty(), "it has no notes");

        score.room = recipe.room;
        if (recipe.room > 0)
            score.length += Room::tail;
        if (recipe.period > 0)
            score.period = recipe.period;
        // A period set by the recipe folds later notes back into the loop: with a period of 2, a
        // note at 2.5 starts at 0.5. Folding breaks the order, so sorting has to follow it;
        // `Performance` searches and walks the notes by start.
        for (Note& note : score.notes) {
            if (recipe.period > 0)
                note.start = std::fmod(note.start, score.period);
        }
        std::ranges::stable_sort(score.notes, {}, &Note::start);
        // A member is not moved by a plain return. The composer is spent afterwards.
        return std::move(score);
    }

private:
    // Takes a copy, since each round moves its time, pitch and gain on. Eight steps of 0.1 s
    // played twice end at 1.6 s, and the period grows to at least that.
    void AddPart(Part part) {
        Require(part.step > 0, "a step has to take time");
        Phrase phrase = ReadPhrase(part.notes);
        for (int round = 0; round < part.repeat; ++round) {
            AddNotes(part, phrase.notes, 0);
            part.at += phrase.steps * part.step;
            part.transpose += part.rise;
            part.gain *= part.fade;
        }
        score.period = std::max<double>(score.period, part.at);
    }

    void AddSection(const Section& section) {
        const Song& song = recipe.song;
        Require(song.step > 0 && song.stepsPerBar > 0, "a bar has to take time");
        const Tune& tune = Named(song.tunes, section.tune);
        auto bars = ReadChords(tune.chords);
        float steps = static_cast<float>(bars.size() * song.stepsPerBar);
        for (const std::string& name : section.players) {
            Part part = Named(song.players, name);
            part.step = song.step;
            part.transpose += section.transpose;
            const std::string& text = part.notes == "melody"   ? tune.melody
                                      : part.notes == "second" ? tune.second
                                                               : part.notes;
            Phrase phrase = ReadPhrase(text, song.stepsPerBar);
            // The phrase has to fit a whole number of times: two bars of 8 steps take a phrase of
            // 8 twice, but one of 6 would leave 4 over. A phrase without steps would keep
            // `Accompany` looping for ever.
            Require(phrase.steps > 0 && std::fmod(steps, phrase.steps) == 0,
                    fmt::format("what \"{}\" plays does not fill the tune \"{}\"", name, section.tune));
            AddNotes(part, Accompany(phrase, bars, steps), score.period);
        }
        // Moved on only after the last player, as all players of a section start together.
        score.period += steps * song.step;
    }

    /// Repeats the phrase over all bars and gives its chord tones their pitch.
    std::vector<WrittenNote> Accompany(const Phrase& phrase, const std::vector<std::vector<Chord>>& bars,
                                       float steps) const {
        std::vector<WrittenNote> notes;
        for (float from = 0; from < steps; from += phrase.steps) {
            for (WrittenNote note : phrase.notes) {
                note.at += from;
                // The whole part of `bar` picks the bar, its fraction the chord. With 2 steps a
                // bar, step 3 gives 1.5: the second bar, and of two chords there the second.
                float bar = note.at / recipe.song.stepsPerBar;
                const auto& chords = bars.at(static_cast<size_t>(bar));
                const Chord& chord = chords.at(static_cast<size_t>(glm::fract(bar) * chords.size()));
                if (note.chordTone > 0)
                    note.hz = Hertz(chord.Key(note.chordTone));
                notes.push_back(note);
            }
        }
        return notes;
    }

    void AddNotes(const Part& part, const std::vector<WrittenNote>& notes, double from) {
        int instrument = InstrumentIndex(part.instrument);
        score.stereo |= part.pan != 0;
        int together = 0;
        for (size_t i = 0; i < notes.size(); ++i) {
            const WrittenNote& written = notes[i];
            Require(written.hz > 0, "only a song has chords");
            // Counts the notes before this one at the same `at`, so a chord of three with a strum
            // of 0.02 starts at 0, 0.02 and 0.04.
            together = i > 0 && notes[i - 1].at == written.at ? together + 1 : 0;
            Note note{instrument};
            // Each note draws three numbers, even where the amounts are 0, so changing one amount
            // leaves the other draws as they were.
            note.start =
                from + part.at + written.at * part.step + together * part.strum + Chance() * part.scatter;
            note.held = written.steps * part.step;
            note.hz = written.hz * std::exp2((part.transpose + (2 * Chance() - 1) * part.detune) / 12);
            note.gain = recipe.gain * part.gain * written.stress * (1 - Chance() * part.uneven);
            note.pan = part.pan;
            for (const Tone& tone : score.instruments[instrument])
                score.length = std::max(score.length, note.start + tone.Length(note.held));
            score.notes.push_back(note);
        }
    }

    int InstrumentIndex(const std::string& name) {
        // The size before the push is the index the new instrument will get. It is copied, so the
        // score does not depend on the finder's own.
        auto [entry, isNew] = instruments.try_emplace(name, static_cast<int>(score.instruments.size()));
        if (isNew) {
            const Instrument* instrument = findInstrument(name);
            Require(instrument, fmt::format("there is no instrument \"{}\"", name));
            // `Voice` divides by both.
            for (const Tone& tone : *instrument)
                Require(tone.resonance > 0 && tone.sweepTime > 0,
                        "resonance and sweepTime have to be above 0");
            score.instruments.push_back(*instrument);
        }
        return entry->second;
    }

    float Chance() { return static_cast<float>(dice() % 1024) / 1024; }

    const Recipe& recipe;
    const InstrumentFinder& findInstrument;
    Score score;
    std::map<std::string, int> instruments;
    // Starts from its default seed, which is what makes the same recipe give the same score.
    std::minstd_rand dice;
};

} // namespace

Score Compose(const Recipe& recipe, const InstrumentFinder& findInstrument) {
    return Composer(recipe, findInstrument).Compose();
}

} // namespace Synth
