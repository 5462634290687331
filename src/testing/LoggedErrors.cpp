/*
 * Gathers the console's failures in one list under a mutex, until a test or the runner takes them
 * out.
 */
#include "testing/LoggedErrors.h"

#include "engine/core/Strings.h"
#include "platform/Console.h"

#include <mutex>

namespace {

std::mutex mutex;
std::vector<std::string> errors;

// Stands below the mutex and the list because it uses both, and so is also destroyed before them.
const Console::Listener listener([](const Console::Entry& entry) {
    const std::lock_guard lock(mutex);
    if (entry.IsFailure())
        errors.push_back(entry.trace.empty() ? entry.text : entry.text + " (in " + entry.trace + ")");
});

} // namespace

int TakeErrors(std::string_view containing) {
    const std::lock_guard lock(mutex);
    return static_cast<int>(
        std::erase_if(errors, [&](const auto& text) { return Strings::Contains(text, containing); }));
}

std::vector<std::string> TakeAllErrors() {
    const std::lock_guard lock(mutex);
    return std::exchange(errors, {});
}
