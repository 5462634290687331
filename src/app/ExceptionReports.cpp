/*
 * Queues exceptions under a lock as they are written and hands them to the web in one batch when
 * the frame ends, up to a fixed number.
 */
#include "app/ExceptionReports.h"

#include "app/Game.h"
#include "engine/core/Loop.h"
#include "foundation/log/Log.h"
#include "platform/Utf8.h"

namespace {

constexpr size_t longestTrace = 500;

} // namespace

ExceptionReports::ExceptionReports() {
    The<Loop>().On(Phase::EndOfFrame).Add(*this, [this] { Send(); });
}

void ExceptionReports::Hear(const Console::Entry& entry) {
    const std::lock_guard lock(mutex);
    if (entry.level != Console::Level::Exception || limitError <= 0)
        return;
    --limitError;
    waiting.push_back(entry);
}

void ExceptionReports::Send() {
    std::unique_lock lock(mutex);
    const auto due = std::exchange(waiting, {});
    // Released before sending: an exception written on this thread while a report is made would
    // come back through Hear and lock the mutex again.
    lock.unlock();
    for (const auto& entry : due)
        Game::SendLog("Exception" + Log::GetLastMessagesSeparateLine(1), entry.text,
                      Utf8::First(entry.trace, longestTrace))
            .Run();
}
