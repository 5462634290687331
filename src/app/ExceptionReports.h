#pragma once

#include "engine/core/Tracked.h"
#include "platform/Console.h"

#include <mutex>
#include <vector>

/// Sends the first exceptions of a run as error reports, at the end of their frame and whichever thread had
/// them.
class ExceptionReports : public Tracked {
public:
    ExceptionReports();

private:
    void Hear(const Console::Entry& entry);
    void Send();

    std::mutex mutex;
    std::vector<Console::Entry> waiting;
    int limitError = 20;
    /// Last, so that it stops listening before the rest is gone.
    Console::Listener listener{[this](const Console::Entry& entry) { Hear(entry); }};
};
