/*
 * Serves tuning values by key, held as text and parsed at each read, so a new value counts from
 * the next read on. The static getters go through the callbacks in GameInfo, which the constructor
 * installs and which read from this object's values. Those begin as a copy of the checked
 * defaults, and a successful fetch overwrites them key by key.
 */
#include "app/config/RemoteConfig.h"

#include "engine/core/Strings.h"
#include "engine/data/DataTable.h"
#include "foundation/info/GameInfo.h"
#include "platform/Console.h"
#include "platform/device/Device.h"
#include "platform/time/Clock.h"

namespace {

// The ending of a key names the type of its value: "StartMoney_int" with "many" is refused, while
// a key without one of these three endings passes unchecked. Fetched values do not come through
// here.
void CheckTypes(const RemoteConfigService::Values& values) {
    for (const auto& [key, value] : values) {
        const auto isOneOf = [&](auto... words) { return ((value == words) || ...); };
        RequireData(!key.ends_with("_int") || Strings::ParseInt(value), key + " to be a whole number");
        RequireData(!key.ends_with("_float") || Strings::ParseDouble(value), key + " to be a number");
        RequireData(!key.ends_with("_bool") || isOneOf("true", "false"), key + " to be true or false");
    }
}

const DataTable<RemoteConfigService::Values> defaults("tables/remoteConfig.json", CheckTypes);

/// Values are typed in by hand, in many countries: a comma or a slash may stand for the point.
float ReadFloat(const std::string& text) {
    // "1 002,5" loses its space and then reads as 1002.5, with the comma as the point. "1,002.5"
    // would become "1.002.5", which is no number, so the second round drops the comma. The point
    // must be tried first, or "1002,5" would read as 10025.
    std::string plain = Strings::Replace(text, "/", ".");
    for (const char* thousands : {" ", "\u00A0", "\u202F"})
        plain = Strings::Replace(plain, thousands, "");
    // Commas that cannot be the point separate thousands.
    for (const char* comma : {".", ""})
        if (const auto number = Strings::ParseDouble(Strings::Replace(plain, ",", comma)))
            return static_cast<float>(*number);
    Console::Write({Console::Level::Exception, "onRemoteConfigFloat can't read " + text});
    return 0;
}

int ReadInt(const std::string& text) {
    if (text.empty())
        return 0;
    if (const auto number = Strings::ParseInt(text))
        return *number;
    // Unlike an unreadable float, which is reported and read as 0, this stops the caller.
    throw std::range_error("onRemoteConfigInt can't read " + text);
}

bool ReadBool(const std::string& text) {
    return text == "1" || Strings::EqualsIgnoringCase(text, "true");
}

const UniversalConfig& Reader() {
    // Called only for its effect: constructing the object fills in Config, which is read next.
    The<RemoteConfig>();
    return The<GameInfo>().Config;
}

} // namespace

RemoteConfig::RemoteConfig() : values(*defaults) {
    values["LastVersionGame_string"] = The<GameInfo>().versionClient;
    const auto text = [self = Ref(this)](const std::string& key) { return self->ValueOf(key); };
    The<GameInfo>().Config = {
        .onRemoteConfigString = text,
        .onRemoteConfigFloat = [text](const std::string& key) { return ReadFloat(text(key)); },
        .onRemoteConfigInt = [text](const std::string& key) { return ReadInt(text(key)); },
        .onRemoteConfigBool =
            [text](const std::string& key) {
                // A developer's switches are not for the service to turn.
                const auto* own = The<Device>().insideEditor ? defaults->Find(key) : nullptr;
                // A key that the table lacks still takes its fetched value in the editor.
                return ReadBool(own ? *own : text(key));
            },
    };
}

std::string RemoteConfig::Text(const std::string& key) {
    return Reader().onRemoteConfigString(key);
}

float RemoteConfig::Float(const std::string& key) {
    return Reader().onRemoteConfigFloat(key);
}

int RemoteConfig::Int(const std::string& key) {
    return Reader().onRemoteConfigInt(key);
}

bool RemoteConfig::Bool(const std::string& key) {
    return Reader().onRemoteConfigBool(key);
}

std::string RemoteConfig::ValueOf(const std::string& key) const {
    const auto* value = values.Find(key);
    // An unknown key gives an empty text, which ReadInt() turns into 0 and ReadBool() into false.
    return value ? *value : "";
}

void RemoteConfig::Fetch() {
    // The answer may come after this object is gone, hence the check of the reference.
    The<RemoteConfigService>().Fetch(TimeSpan::FromHours(3), [self = Ref(this)](const auto& answer) {
        if (self)
            self->FetchComplete(answer);
    });
}

void RemoteConfig::FetchComplete(const RemoteConfigService::Answer& answer) {
    using enum RemoteConfigService::Answer::Status;
    switch (answer.status) {
    case Success:
        // Keys missing from the answer keep their values, so an empty answer changes nothing.
        for (const auto& [key, value] : answer.values)
            Set(key, value);
        return Console::Info("Remote data loaded and ready (last fetch time {}).",
                             The<Clock>().UtcNow().ToIso({}));
    case Canceled:
        return Console::Info("Fetch canceled.");
    case Failed:
        Console::Info("Fetch encountered an error.");
        return Console::Error("Fetch failed for unknown reason");
    case Throttled:
        return Console::Info("Fetch throttled until {}", answer.throttledUntil.ToIso({}));
    case Pending:
        return Console::Info("Latest Fetch call still pending.");
    }
}
