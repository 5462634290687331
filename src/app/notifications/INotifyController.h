#pragma once

#include "platform/time/TimeSpan.h"

#include <string>

/// Schedules the notifications that bring the player back. `msg` and `shortMsg` are keys of texts; `title` is
/// not shown. Starting an id again replaces the earlier one.
class INotifyController {
public:
    virtual ~INotifyController() = default;

    void StartNotify(int id, TimeSpan time, const std::string& title, const std::string& msg,
                     const std::string& shortMsg) {
        StartNotify(id, time.ticks / TimeSpan::ticksPerSecond, title, msg, shortMsg);
    }
    virtual void StartNotify(int id, int64_t seconds, const std::string& title, const std::string& msg,
                             const std::string& shortMsg) = 0;
    virtual void StopNotify(int id) = 0;
};
