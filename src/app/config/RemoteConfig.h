#pragma once

#include "app/config/RemoteConfigService.h"
#include "engine/core/Globals.h"

/// Tuning values that may change without a new build: `RemoteConfig::Int("StartMoney_int")`. Until fresh ones
/// arrive, they are those of `tables/remoteConfig.json`.
class RemoteConfig : public Tracked {
public:
    /// Installs itself as the reader of `GameInfo`.
    RemoteConfig();

    static std::string Text(const std::string& key);
    static float Float(const std::string& key);
    static int Int(const std::string& key);
    static bool Bool(const std::string& key);

    /// A failed fetch leaves the values as they are, and nothing tries again.
    void Fetch();
    /// As if that value had been fetched.
    void Set(const std::string& key, std::string value) { values[key] = std::move(value); }

private:
    void FetchComplete(const RemoteConfigService::Answer& answer);
    std::string ValueOf(const std::string& key) const;

    RemoteConfigService::Values values;
};
