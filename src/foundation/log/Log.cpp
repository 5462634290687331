/*
 * Passes news of the game to the hooks and, when `Verbose`, also to a ring of recent lines and the
 * console. The calls that report something build their line and send it through `KeepAndPrint`,
 * which stores it with `AddMessage`. The readers walk the ring backwards from `currentRow`. All of
 * it lives in `The<Log>()`, so every caller shares one ring.
 */
#include "foundation/log/Log.h"

#include "platform/Console.h"
#include "platform/time/Clock.h"

namespace {

// Takes two texts because the ring gets the bare name where the console gets one with a prefix.
void KeepAndPrint(const std::string& kept, const std::string& printed,
                  Console::Level level = Console::Level::Info) {
    Log::AddMessage(The<Clock>().LocalNow(), kept);
    Console::Write({level, printed});
}

} // namespace

void Log::Info(const std::string& text) {
    if (The<Log>().Verbose)
        KeepAndPrint(text, text);
}

void Log::StateGame(const std::string& nameState) {
    auto& log = The<Log>();
    // The assignment inside the call also remembers the line: `Battle` is kept as it is, while
    // `State-Battle` is printed and stored in `State`.
    if (log.Verbose)
        KeepAndPrint(nameState, log.State = "State-" + nameState);
    log.onStateGame.Raise(nameState);
}

void Log::AddEvent(const std::string& where, const std::string& whatDo, const Parameters& parameters) {
    auto& log = The<Log>();
    if (log.Verbose) {
        log.Action = fmt::format("Where {}; What do {}", where, whatDo);
        for (const auto& [key, value] : parameters)
            log.Action += fmt::format("; {} = {}", key, value);
        KeepAndPrint(log.Action, log.Action);
    }
    log.onEvent.Raise(where, whatDo, parameters);
}

void Log::AddEvent(const std::string& where, const std::string& whatDo, const std::string& id) {
    auto& log = The<Log>();
    if (log.Verbose) {
        log.Action = fmt::format("Where {}; what do {}; id = {}", where, whatDo, id);
        KeepAndPrint(log.Action, log.Action);
    }
    log.onAddAction.Raise(where, whatDo, id);
}

void Log::ShowScreen(const std::string& nameScreen) {
    auto& log = The<Log>();
    if (log.Verbose)
        KeepAndPrint(nameScreen, log.Screen = "ScreenShow-" + nameScreen);
    log.onShowScreen.Raise(nameScreen);
}

void Log::HideScreen(const std::string& nameScreen) {
    auto& log = The<Log>();
    // Leaves `Screen` alone, which goes on naming the screen shown last.
    if (log.Verbose)
        KeepAndPrint(nameScreen, "ScreenHide-" + nameScreen);
    log.onShowScreen.Raise(nameScreen);
}

void Log::AddResponseError(const std::string& msg) {
    auto& log = The<Log>();
    // Raised before the line is kept, so whatever a handler logs comes earlier in the ring.
    log.onAddResponseError.Raise(msg);
    if (log.Verbose)
        KeepAndPrint(msg, log.ResponseError = "Response-" + msg, Console::Level::Error);
}

void Log::AddMessage(DateTime date, std::string text) {
    auto& log = The<Log>();
    // Moves on before writing, so `currentRow` is the newest line's slot. The first line goes to
    // slot 1, and the fiftieth wraps round to slot 0.
    log.currentRow = (log.currentRow + 1) % log.Messages.size();
    log.Messages[log.currentRow] = {date, std::move(text)};
}

std::vector<std::string> Log::GetLastMessage(int count) {
    const auto& log = The<Log>();
    const size_t rows = log.Messages.size();
    std::vector<std::string> texts;
    // `count` limits the slots looked at, and a negative one gives nothing. Adding `rows` keeps
    // the unsigned index from dropping below zero: from row 1, three back is (1 + 50 - 3) % 50 =
    // 48. Slots with empty text are skipped.
    for (size_t back = 0; std::cmp_less(back, count) && back < rows; ++back)
        if (const auto& text = log.Messages[(log.currentRow + rows - back) % rows].Text; !text.empty())
            texts.push_back(text);
    return texts;
}

std::string Log::GetLastMessagesSeparateLine(int count) {
    std::string joined;
    for (const auto& text : GetLastMessage(count))
        joined += text + " /n "; // not a line break: the sheet of error reports is read with this mark
    return joined;
}
