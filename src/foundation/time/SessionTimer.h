#pragma once

#include "engine/fields/Fields.h"
#include "engine/time/RoutineTask.h"

/// Counts how long the player plays on the day of the first launch. It reports the seconds so far all through
/// that day, and their total once on the next.
class SessionTimer : public Tracked {
public:
    using Report = std::function<void(float seconds)>;

    SessionTimer(float intervalSecCall, float maxDurationFirstDay, Report onCallbackDay1,
                 const Report& onCallbackDay2);

private:
    struct SessionTimerData {
        float durationSecDay = 0;
        bool save = false; ///< The report of the second day is made.
        int64_t dateTimeLaunchPacked = 0;

        FIELDS(durationSecDay, save, dateTimeLaunchPacked)
    };

    /// Answers the moment of the first launch.
    DateTime LoadOrBegin();
    void Store() const;
    Routine Count(float interval, float limit, Report report);

    SessionTimerData data;
    Task updater;
};
