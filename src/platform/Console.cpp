/*
 * Passes each entry to the terminal and to the listeners, through one stream that is made on first
 * use. Write holds the stream's lock from the level check to the last listener, so entries from
 * different threads do not mix. Listeners enter themselves when built and leave when destroyed,
 * under the same lock.
 */
#include "platform/Console.h"

#include <array>
#include <cstdio>
#include <mutex>
#include <vector>

namespace Console {
namespace {

struct Stream {
    // Recursive, because a listener may itself write an entry or add a listener while Write holds
    // the lock on the same thread.
    std::recursive_mutex mutex;
    std::vector<Listener*> listeners;
    std::optional<Level> printFrom = Level::Info;
};

Stream& TheStream() {
    static Stream stream;
    return stream;
}

} // namespace

void Print(const Entry& entry) {
    static constexpr std::array prefixes{"", "warning: ", "error: ", "exception: "};
    const auto place = entry.trace.empty() ? "" : " (in " + entry.trace + ")";
    std::fprintf(stderr, "%s%s%s\n", prefixes[static_cast<size_t>(entry.level)], entry.text.c_str(),
                 place.c_str());
}

void Write(const Entry& entry) {
    auto& stream = TheStream();
    const std::lock_guard lock(stream.mutex);
    if (stream.printFrom && entry.level >= *stream.printFrom)
        Print(entry);
    // By index: a listener may add another.
    for (size_t i = 0; i < stream.listeners.size(); ++i)
        stream.listeners[i]->hear(entry);
}

void PrintFrom(std::optional<Level> level) {
    const std::lock_guard lock(TheStream().mutex);
    TheStream().printFrom = level;
}

Listener::Listener(std::function<void(const Entry&)> hear) : hear(std::move(hear)) {
    const std::lock_guard lock(TheStream().mutex);
    TheStream().listeners.push_back(this);
}

Listener::~Listener() {
    const std::lock_guard lock(TheStream().mutex);
    std::erase(TheStream().listeners, this);
}

} // namespace Console
