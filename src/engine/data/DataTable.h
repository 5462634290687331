#pragma once

#include "engine/data/DataCheck.h"
#include "engine/data/DataFolder.h"

/// A data file read as a `T` on first use, and known to the data check. Stands as a constant in a `.cpp`:
/// `const DataTable<std::vector<Wall>> walls("tables/walls.json");`
template <class T> class DataTable {
public:
    /// States with `RequireData` what the readers of the table rely on.
    using Check = void (*)(const T&);

    explicit DataTable(const std::string& path, Check check = nullptr)
        : path(path), check(check), kind(path, [this](const auto&) { Get(); }) {}

    const T& operator*() const { return Get(); }
    const T* operator->() const { return &Get(); }

private:
    const T& Get() const {
        if (!value) {
            auto read = std::make_unique<T>(The<DataFolder>().Read<T>(path));
            if (check)
                CheckFile(path, [&] { check(*read); });
            value = std::move(read);
            OnGlobalsReset([this] { value.reset(); });
        }
        return *value;
    }

    std::string path;
    Check check;
    DataKind kind;
    mutable std::unique_ptr<T> value;
};
