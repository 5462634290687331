#pragma once

#include "foundation/animation/AnimationEventReciever.h"
#include "foundation/log/Log.h"

/// From now on the only report of a window's clips that is logged is `word`, as the screen "name_word".
inline void LogOnlyReport(AnimationEventReciever& window, const std::string& name, const std::string& word) {
    window.events.Replace(window, [name, word](const std::string& reported) {
        if (reported == word)
            Log::ShowScreen(name + "_" + word);
    });
}
