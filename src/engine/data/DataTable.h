#pragma once

#include "engine/data/DataCheck.h"
#include "engine/data/DataFolder.h"

/// A data file read as a `T` on first use, and known to the data check. Stands as a constant in a `.cpp`:
/// `const DataTable<std::vector<Wall>> walls("tables/walls.json");`
template <class T> class DataTable {
public:
    explicit DataTable(const std::string& path) : path(path), kind(path, [this](const auto&) { Get(); }) {}

    const T& operator*() const { return Get(); }
    const T* operator->() const { return &Get(); }

private:
    const T& Get() const {
        if (!value) {
            value = std::make_unique<T>(The<DataFolder>().Read<T>(path));
            OnGlobalsReset([this] { value.reset(); });
        }
        return *value;
    }

    std::string path;
    DataKind kind;
    mutable std::unique_ptr<T> value;
};
