#include "engine/data/DataCheck.h"

#include "engine/core/Strings.h"
#include "engine/data/DataFolder.h"
#include "engine/data/KnownFaults.h"

#include <algorithm>

namespace {

using Loaders = std::map<std::string, std::function<void(const std::string&)>, std::greater<>>;

Loaders& AllLoaders() {
    static Loaders loaders;
    return loaders;
}

void Load(const std::string& path) {
    // In descending order a longer prefix comes before the shorter ones that it begins with.
    for (const auto& [prefix, load] : AllLoaders())
        if (path.starts_with(prefix))
            return load(path);
    throw DataError("nothing reads this file");
}

/// A broken file is named once, and not again by every file that needs it. A missing one is the fault of
/// those.
std::string AtItsSource(const std::string& fault) {
    const size_t inner = fault.rfind(": data/");
    return inner == fault.npos || fault.ends_with("there is no such file") ? fault : fault.substr(inner + 2);
}

/// Whether the fault begins with the file that has to be mended, which a missing file is not.
bool NamesItsHolder(const std::string& fault) {
    return fault.starts_with("data/") && fault.substr(fault.find(':') + 1) != " there is no such file";
}

} // namespace

DataKind::DataKind(std::string prefix, std::function<void(const std::string&)> load) {
    AllLoaders()[std::move(prefix)] = std::move(load);
}

void RequireData(bool holds, const std::string& expected) {
    if (!holds)
        throw DataError("expected " + expected);
}

void CheckFile(const std::string& path, const std::function<void()>& check) {
    try {
        check();
    } catch (const DataError& error) {
        throw DataError("data/" + path + ": " + error.what());
    }
}

std::vector<std::string> CheckData() {
    The<KnownFaults>() = {.checking = true};
    std::vector<std::string> faults;
    for (const auto& path : The<DataFolder>().List()) {
        try {
            if (!path.ends_with(".md"))
                Load(path);
        } catch (const std::exception& error) {
            for (const auto& line : Strings::Split(error.what(), '\n')) {
                const auto fault = AtItsSource(NamesItsHolder(line) ? line : "data/" + path + ": " + line);
                if (std::ranges::find(faults, fault) == faults.end())
                    faults.push_back(fault);
            }
        }
    }
    The<KnownFaults>() = {};
    return faults;
}
