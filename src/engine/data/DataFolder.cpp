#include "engine/data/DataFolder.h"

#include "engine/core/Strings.h"

#include <fstream>
#include <set>
#include <sstream>

#include <fmt/format.h>

namespace fs = std::filesystem;

namespace {

fs::path FindRoot() {
    for (auto folder = fs::read_symlink("/proc/self/exe"); folder.has_relative_path();) {
        folder = folder.parent_path();
        if (fs::exists(folder / "data/layers.json"))
            return folder / "data";
    }
    throw DataError("the folder \"data\" is neither beside the program nor above it");
}

} // namespace

void RefuseFaults(const FieldReader& reader) {
    if (!reader.faults.empty())
        throw DataError(fmt::format("{}", fmt::join(reader.faults, "\n")));
}

DataFolder::DataFolder() : root(FindRoot()) {}

bool DataFolder::Has(const std::string& path) const {
    if (path.starts_with('/') || Strings::Contains(path, ".."))
        return false;
    std::error_code unreadable;
    return overlay.contains(path) || fs::is_regular_file(root / path, unreadable);
}

std::string DataFolder::ReadText(const std::string& path) const {
    if (!Has(path))
        throw DataError(fmt::format("data/{}: there is no such file", path));
    if (const auto laid = overlay.find(path); laid != overlay.end())
        return laid->second;
    std::ifstream file(root / path, std::ios::binary);
    if (!file)
        throw DataError(fmt::format("data/{}: the file cannot be read", path));
    return (std::ostringstream() << file.rdbuf()).str();
}

Json DataFolder::ReadJson(const std::string& path) const {
    try {
        return Json::Parse(ReadText(path), Json::DoubledKeys::Refuse);
    } catch (const JsonError& error) {
        throw DataError(fmt::format("data/{}: {}", path, error.what()));
    }
}

void DataFolder::ReadInto(const std::string& path, void* value, const FieldType& type) const {
    FieldReader reader{Dialect::Data, path};
    ReadField("", value, type, ReadJson(path), reader);
    RefuseFaults(reader);
}

std::vector<std::string> DataFolder::List(const std::string& folder) const {
    const auto prefix = folder.empty() || folder.ends_with('/') ? folder : folder + "/";
    std::set<std::string> paths;
    std::error_code missing;
    for (const auto& entry : fs::recursive_directory_iterator(root / prefix, missing))
        if (entry.is_regular_file())
            paths.insert(entry.path().string().substr(root.string().size() + 1));
    for (const auto& [path, text] : overlay)
        if (path.starts_with(prefix))
            paths.insert(path);
    return {paths.begin(), paths.end()};
}
