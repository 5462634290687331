#pragma once

#include "engine/core/Globals.h"
#include "engine/fields/Fields.h"

#include <filesystem>
#include <map>

/// A data file is missing or wrong. Each line of the text names file, place and what was expected.
struct DataError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// Throws `DataError` if the reader has noted any fault.
void RefuseFaults(const FieldReader& reader);

/// The files under `data/`, by paths such as "tables/walls.json". No path leads out of it.
class DataFolder {
public:
    /// Looks for the folder beside the program, then further up.
    DataFolder();

    bool Has(const std::string& path) const;
    /// Reading throws `DataError`.
    std::string ReadText(const std::string& path) const;
    Json ReadJson(const std::string& path) const;

    template <class T> T Read(const std::string& path) const {
        T value{};
        ReadInto(path, &value, fieldTypeOf<T>);
        return value;
    }

    /// The paths of all files in and below a folder, sorted.
    std::vector<std::string> List(const std::string& folder = "") const;

    /// Lays a file over the folder, in memory: how tests bring their own data.
    void Put(const std::string& path, std::string text) { overlay[path] = std::move(text); }

private:
    void ReadInto(const std::string& path, void* value, const FieldType& type) const;

    std::filesystem::path root;
    std::map<std::string, std::string> overlay;
};
