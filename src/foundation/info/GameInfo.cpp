/*
 * Answers from the one `GameInfo` of the run: a configuration text by key, a printable summary of
 * modes and versions, and a seed taken from the clock.
 */
#include "foundation/info/GameInfo.h"

#include "engine/core/EnumNames.h"
#include "engine/core/Math.h"
#include "engine/core/Strings.h"
#include "platform/time/Clock.h"

std::string GameInfo::GetGemplayConfig(const std::string& key) {
    const auto* value = The<GameInfo>().Config.data.Find(key);
    // A missing key and a key stored with an empty text look the same to the caller.
    return value ? *value : "";
}

std::string GameInfo::ToString() {
    const auto& info = The<GameInfo>();
    return Strings::Format("GameInfo:Network Mode: {0}\nGameInfo:Load Mode: {1}\nGameInfo:Login Mode: {2}\n"
                           "GameInfo:VersionClient: {3}\nGameInfo:VersionNetworlProtocol: {4}\n"
                           "GameInfo:Caching: {5}",
                           EnumName(info.useNetwork), EnumName(info.useLoadGame),
                           info.developLogin ? "Developer" : "Platform", info.versionClient,
                           info.versionNetworkProtocol, info.caching);
}

int GameInfo::SeedInt() {
    // A clock at 1.2345 seconds gives 1234; two calls within one millisecond give the same seed.
    return Math::Truncate(The<Clock>().Now(Clock::Kind::Real) * 1000);
}
