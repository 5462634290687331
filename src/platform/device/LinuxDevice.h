#pragma once

#include <string_view>

#include "platform/device/Device.h"

/// The machine that the game really runs on.
class LinuxDevice : public Device {
public:
    LinuxDevice();

    /// "uk_UA.UTF-8" is "uk".
    static std::string LanguageOfLocale(std::string_view locale);

    /// Whether any network beyond this machine is connected. Nothing is sent to find out.
    bool IsInternetReachable() const override;
    MemoryUse Memory() const override;
};
