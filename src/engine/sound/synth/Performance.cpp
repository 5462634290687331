/*
 * Mixes a score block by block: notes that have come due become voices, one for each tone, and
 * these add up until they are over. Voices keep pointers into the score, so it has to outlive them
 * unchanged. `nextNote` relies on the notes being sorted by start.
 */
#include "engine/sound/synth/Performance.h"

#include <algorithm>

namespace Synth {

Performance::Performance(std::shared_ptr<const Score> played, bool loop, double from)
    : score(std::move(played)), loop(loop), time(from) {
    // Notes that began before `from` are skipped, even if they would still be ringing.
    nextNote = std::ranges::lower_bound(score->notes, from, {}, &Note::start) - score->notes.begin();
    if (score->room > 0)
        room.emplace();
}

void Performance::StartDueNotes() {
    for (; nextNote < score->notes.size() && score->notes[nextNote].start <= time; ++nextNote) {
        const Note& note = score->notes[nextNote];
        for (const Tone& tone : score->instruments[note.instrument])
            voices.emplace_back(tone, note, ++voicesStarted);
    }
    // Voices are left alone here, so they sound on into the next round.
    if (loop && time >= score->period) {
        time -= score->period;
        nextNote = 0;
    }
}

size_t Performance::Read(std::span<float> samples) {
    size_t written = 0;
    size_t perBlock = Voice::blockSize * Channels();
    // A remainder smaller than a block stays unwritten.
    while (written + perBlock <= samples.size() && (loop || time < score->length)) {
        StartDueNotes();
        Voice::Block left{}, right{};
        for (Voice& voice : voices)
            voice.AddNextBlock(left, right);
        std::erase_if(voices, [](const Voice& voice) { return voice.IsOver(); });
        if (room)
            room->AddEcho(left, right, score->room);

        for (int i = 0; i < Voice::blockSize; ++i) {
            samples[written++] = left[i];
            if (score->stereo)
                samples[written++] = right[i];
        }
        time += static_cast<double>(Voice::blockSize) / rate;
    }
    return written;
}

} // namespace Synth
