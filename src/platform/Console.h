#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>

#include <fmt/format.h>

/// The stream of everything the program has to say about itself. Any thread may write to it.
namespace Console {

enum class Level { Info, Warning, Error, Exception };

struct Entry {
    Level level = Level::Info;
    std::string text;
    std::string trace; ///< Where it happened, if known.

    bool IsFailure() const { return level >= Level::Error; }
};

void Write(const Entry& entry);

/// Entries below this level still reach the listeners but not the terminal; without a level, none reaches it.
void PrintFrom(std::optional<Level> level);
/// To the terminal alone.
void Print(const Entry& entry);

/// Hears every entry, on the thread that wrote it, for as long as it lives.
class Listener {
public:
    explicit Listener(std::function<void(const Entry&)> hear);
    Listener(const Listener&) = delete;
    Listener& operator=(const Listener&) = delete;
    ~Listener();

private:
    friend void Write(const Entry&);
    std::function<void(const Entry&)> hear;
};

template <class... A> void Info(fmt::format_string<A...> format, A&&... arguments) {
    Write({Level::Info, fmt::format(format, std::forward<A>(arguments)...)});
}

template <class... A> void Warning(fmt::format_string<A...> format, A&&... arguments) {
    Write({Level::Warning, fmt::format(format, std::forward<A>(arguments)...)});
}

/// Fails the test that did not expect it, and a run that was started with `--seconds`.
template <class... A> void Error(fmt::format_string<A...> format, A&&... arguments) {
    Write({Level::Error, fmt::format(format, std::forward<A>(arguments)...)});
}

} // namespace Console
