#pragma once

#include "engine/core/Event.h"
#include "engine/core/Globals.h"
#include "engine/core/OrderedMap.h"
#include "platform/time/DateTime.h"

#include <array>
#include <string>

/// The game's diary: it always tells its hooks, which feed the analytics, and when `Verbose` it also keeps
/// the last lines and prints them. The hooks and lines are those of `The<Log>()`.
class Log {
public:
    using Parameters = OrderedMap<std::string, std::string>;

    struct Msg {
        DateTime Date;
        std::string Text;
    };

    bool Verbose = false;

    Event<const std::string&> onStateGame;
    /// Where, what was done, and its parameters.
    Event<const std::string&, const std::string&, const Parameters&> onEvent;
    /// Where, what was done, and to what.
    Event<const std::string&, const std::string&, const std::string&> onAddAction;
    Event<const std::string&, const std::string&, const std::string&, int64_t> onAddActionAmount;
    Event<const std::string&> onAddResponseError;
    /// Also raised for a screen that is hidden.
    Event<const std::string&> onShowScreen;

    // The last line of each kind.
    std::string State, ResponseError, Action, Screen;
    std::string PlayerInfo;
    std::array<Msg, 50> Messages;

    static void Info(const std::string& text);
    static void StateGame(const std::string& nameState);
    static void AddEvent(const std::string& where, const std::string& whatDo,
                         const Parameters& parameters = {});
    static void AddEvent(const std::string& where, const std::string& whatDo, const std::string& id);
    /// Lets `{{"level", "3"}}` mean parameters; on its own it could as well be a text.
    static void AddEvent(const std::string& where, const std::string& whatDo,
                         std::initializer_list<Parameters::value_type> parameters) {
        AddEvent(where, whatDo, Parameters(parameters));
    }
    static void ShowScreen(const std::string& nameScreen);
    static void HideScreen(const std::string& nameScreen);
    static void AddResponseError(const std::string& msg);

    /// Keeps a line, verbose or not.
    static void AddMessage(DateTime date, std::string text);
    /// Newest first.
    static std::vector<std::string> GetLastMessage(int count);
    static std::string GetLastMessagesSeparateLine(int count);

private:
    size_t currentRow = 0;
};
