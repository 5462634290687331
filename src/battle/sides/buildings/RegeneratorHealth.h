/*
 * Runs a routine that hands the receiver a fixed amount, waits one second of game time and repeats
 * until its task is dropped.
 */
#pragma once

#include "battle/sides/buildings/BuildingData.h"
#include "engine/time/RoutineTask.h"
#include "engine/time/Waits.h"

/// Hands out a portion of health every second, the first as it starts.
class RegeneratorHealth : public Tracked {
public:
    using Receiver = std::function<void(float amount)>;

    explicit RegeneratorHealth(RegeneratorHealthData data) : data(data) {}

    // The new task replaces the one held before, so one receiver is served at a time.
    void Start(Receiver callback) { task = StartTask(Regenerate(std::move(callback))); }
    void Stop() { task.reset(); }

private:
    Routine Regenerate(Receiver callback) {
        while (true) {
            callback(data.regenerationAmountPerSecond);
            co_await GameSeconds(1);
        }
    }

    RegeneratorHealthData data;
    Task task;
};
