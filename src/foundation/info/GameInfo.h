#pragma once

#include "engine/core/Globals.h"
#include "engine/core/OrderedMap.h"
#include "engine/fields/Fields.h"

#include <string>

enum class NetworkMode { Offline, Online };
enum class LoadGameMode { TestLevel, StreamingNative, StreamingCustom };
enum class Browser { None, Opera, Firefox, Chrome, IE, Edge, Blink, Safari };
enum class ConnectDataForServer : uint8_t { Local, Developer, ReleaseA, ReleaseB };

/// The base address of each service, by its name.
using ServiceInfo = OrderedMap<std::string, std::string>;

/// Where values come from that may change without a new build. The game reads them through `RemoteConfig`.
struct UniversalConfig {
    OrderedMap<std::string, std::string> data;
    std::function<std::string(const std::string&)> onRemoteConfigString;
    std::function<float(const std::string&)> onRemoteConfigFloat;
    std::function<int(const std::string&)> onRemoteConfigInt;
    std::function<bool(const std::string&)> onRemoteConfigBool;
};

/// What a web page hands to the game that it starts.
struct ConfigGame {
    std::string platform;
    ConnectDataForServer server = ConnectDataForServer::Local;
    std::string idUser;

    FIELDS(platform, server, idUser)
};

/// What holds for the whole run: `The<GameInfo>()`.
class GameInfo {
public:
    NetworkMode useNetwork = NetworkMode::Offline;
    LoadGameMode useLoadGame = LoadGameMode::TestLevel;
    std::string versionClient;
    int versionNetworkProtocol = 0;
    float versionResourceStorage = 0;
    bool developLogin = false;
    bool caching = true;
    std::string pathResourceStorage;
    ServiceInfo server;
    Browser browser = Browser::None;
    std::string fastFight;
    bool appIsPausing = false;
    UniversalConfig Config;
    std::string IOSidBundle = "com.plemora.orvik";
    std::string idUser;
    bool gdprConsented = false;
    bool gdprAsked = false;
    /// Benches set it, to bring the developer keys to life.
    bool isDebugMode = false;

    /// Empty for a key that is not there.
    static std::string GetGemplayConfig(const std::string& key);
    static std::string ToString();
    /// 1, 2, 3 …
    static int GetUniqueID() { return ++The<GameInfo>().lastId; }
    /// The milliseconds since the start.
    static int SeedInt();

private:
    int lastId = 0;
};
