#pragma once

#include "engine/core/Find.h"
#include "engine/data/DataCheck.h"
#include "engine/data/DataFolder.h"

#include <fmt/format.h>

/// A record that has a file of its own.
struct DataRecord {
    std::string id;
    std::string file; ///< Where it stands, for faults that are found later.
};

/// Whether one id stands before the other: "wall9" before "wall10".
inline bool StandsBefore(const DataRecord& one, const DataRecord& other) {
    return std::pair(one.id.size(), std::string_view(one.id)) <
           std::pair(other.id.size(), std::string_view(other.id));
}

/// Throws `DataError` for the first text that is empty, given with its key.
inline void RequireTexts(std::initializer_list<std::pair<const char*, std::string_view>> texts) {
    for (const auto& [key, text] : texts)
        RequireData(!text.empty(), fmt::format("a \"{}\"", key));
}

/// All files of a folder, each read as a `T` on first use. Lists, look-ups and draws follow the order of
/// the ids, or a `StandsBefore` of the record's own, so a file may have any name. Stands as a constant in a
/// `.cpp`.
template <class T> class DataRecords {
public:
    /// States with `RequireData` what the readers of a record rely on.
    using Check = void (*)(const T&);

    DataRecords(std::string folder, Check check) : folder(std::move(folder)), check(check) {}

    const std::vector<T>& operator*() const {
        if (!records) {
            auto read = std::make_unique<std::vector<T>>(Read());
            records = std::move(read);
            OnGlobalsReset([this] { records.reset(); });
        }
        return *records;
    }

    std::vector<std::string> Ids() const {
        std::vector<std::string> ids;
        for (const auto& record : **this)
            ids.push_back(record.id);
        return ids;
    }
    /// Null for any other text.
    const T* Find(std::string_view id) const { return FindBy(**this, &T::id, id); }
    /// A record without any trait for any other text.
    const T& Of(std::string_view id) const {
        static const T unknown;
        const auto* record = Find(id);
        return record ? *record : unknown;
    }

private:
    std::vector<T> Read() const {
        std::vector<T> all;
        std::string faults;
        for (const auto& path : The<DataFolder>().List(folder)) {
            try {
                auto record = The<DataFolder>().Read<T>(path);
                record.file = path;
                CheckFile(path, [&] {
                    RequireData(!record.id.empty(), "an \"id\"");
                    for (const auto& other : all)
                        RequireData(other.id != record.id, "an id other than that of data/" + other.file);
                    check(record);
                });
                all.push_back(std::move(record));
            } catch (const DataError& error) {
                faults += (faults.empty() ? "" : "\n") + std::string(error.what());
            }
        }
        if (!faults.empty())
            throw DataError(faults);
        std::ranges::sort(all, [](const T& one, const T& other) { return StandsBefore(one, other); });
        return all;
    }

    std::string folder;
    Check check;
    mutable std::unique_ptr<std::vector<T>> records;
};
