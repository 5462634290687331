#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/sound/synth/Recipe.h"

/// One of the ways an item can sound.
struct SoundSubItem : Synth::Recipe {
    float delay = 0;
    std::shared_ptr<const Synth::Score> score; ///< Composed when it is first played.

    FIELDS_AFTER(Recipe, delay)
};

/// A sound that can be played by its name. Times are in seconds.
struct SoundItem {
    std::string name;
    std::string category = "Effects";
    float volume = 1;
    float pitch = 1;
    float pitchSpread = 0.04f; ///< Each play is off by up to this share.
    float delay = 0;
    float fadeIn = 0;
    float fadeOut = 0.05f; ///< Of a stop that names no time.
    bool loop = false;
    bool resumes = false; ///< A loop that goes on where it was stopped.
    /// Beyond this many at once the oldest gives way; a loop is not started again.
    int maxVoices = 4;
    /// A play that would begin sooner than this after one that still sounds is left out.
    float gap = 0;
    /// Each play takes one of them, never the same twice in a row.
    std::vector<SoundSubItem> subItems;

    size_t lastSubItem = 0;
    double stoppedAt = 0;

    FIELDS(category, volume, pitch, pitchSpread, delay, fadeIn, fadeOut, loop, resumes, maxVoices, gap)
};
