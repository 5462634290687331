#pragma once

#include <cstdint>
#include <string>

/// The game runs on `Desktop` only; the others are named because rules ask for them.
enum class PlatformKind { Desktop, Android, IOS, WebPage };

struct MemoryUse {
    int64_t usedBytes = 0;
    int64_t heapBytes = 0;
};

/// What there is to know about the program and the machine. As it stands it is the same made-up machine
/// everywhere, whose facts a test may change.
class Device {
public:
    virtual ~Device() = default;

    std::string productName = "Orvik";
    std::string version = "1.0.0";
    PlatformKind platform = PlatformKind::Desktop;
    /// Whether the game runs inside an editor, where nothing is counted or reported. There is none yet.
    bool insideEditor = false;
    std::string operatingSystem = "Linux";
    std::string model = "Desktop";
    /// Its ISO code.
    std::string systemLanguage = "en";
    /// Off, the machine counts as offline whatever its network says.
    bool networkOn = true;

    virtual bool IsInternetReachable() const { return networkOn; }
    virtual MemoryUse Memory() const { return {}; }
};
