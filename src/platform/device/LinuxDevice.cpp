/*
 * Asks the system for its facts: the constructor reads once what does not change, while the
 * network and the memory are looked up at each call. What cannot be read keeps the default of the
 * base class.
 */
#include "platform/device/LinuxDevice.h"

#include <cstdlib>
#include <fstream>

#include <fmt/format.h>
#include <ifaddrs.h>
#include <malloc.h>
#include <net/if.h>
#include <sys/utsname.h>

namespace {

// The first variable that is set and not empty decides, so `LANGUAGE` wins over `LANG`.
std::string_view UsersLocale() {
    for (const char* variable : {"LANGUAGE", "LC_ALL", "LC_MESSAGES", "LANG"})
        if (const char* value = std::getenv(variable); value && *value)
            return value;
    return "C";
}

} // namespace

LinuxDevice::LinuxDevice() {
    if (utsname system; uname(&system) == 0)
        operatingSystem = fmt::format("{} {} {}", system.sysname, system.release, system.machine);
    if (std::string name;
        std::getline(std::ifstream("/sys/class/dmi/id/product_name"), name) && !name.empty())
        model = name;
    systemLanguage = LanguageOfLocale(UsersLocale());
}

std::string LinuxDevice::LanguageOfLocale(std::string_view locale) {
    // Cuts off country, encoding, variant and further choices: "de:en" gives "de". Without any of
    // these marks the whole text is the code.
    const auto code = locale.substr(0, locale.find_first_of("_.@:"));
    return code == "C" || code == "POSIX" ? "en" : std::string(code);
}

bool LinuxDevice::IsInternetReachable() const {
    ifaddrs* first = nullptr;
    if (!networkOn || getifaddrs(&first) != 0)
        return false;
    bool connected = false;
    for (const ifaddrs* link = first; link; link = link->ifa_next) {
        // An interface may come without an address, as a null pointer.
        const int family = link->ifa_addr ? link->ifa_addr->sa_family : AF_UNSPEC;
        // Both flags are masked and compared with one, so the interface must be running and must
        // not be the loopback.
        connected |= (family == AF_INET || family == AF_INET6) &&
                     (link->ifa_flags & (IFF_RUNNING | IFF_LOOPBACK)) == IFF_RUNNING;
    }
    freeifaddrs(first);
    return connected;
}

MemoryUse LinuxDevice::Memory() const {
    const auto heap = mallinfo2();
    // Large blocks that malloc maps on their own are in neither of the other two numbers, so they
    // are added to both.
    return {int64_t(heap.uordblks + heap.hblkhd), int64_t(heap.arena + heap.hblkhd)};
}
