#include "debug/TestConfig.h"

#include "app/config/RemoteConfig.h"
#include "engine/core/Globals.h"

void InstallTestConfig(const OrderedMap<std::string, std::string>& values) {
    for (const auto& [key, value] : values)
        The<RemoteConfig>().Set(key, value);
}
