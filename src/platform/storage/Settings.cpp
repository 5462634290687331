/*
 * Keeps typed values by key in memory and mirrors them to one JSON file. The constructor loads the
 * file, setters and deletes touch only the map and raise `changed`, and `Flush` writes the whole
 * map once that flag is up. The destructor flushes as well, so the `Files` object has to outlive
 * this one.
 */
#include "platform/storage/Settings.h"

#include <cmath>
#include <limits>

#include "platform/Console.h"
#include "platform/Json.h"
#include "platform/storage/Files.h"

Settings::Settings(Files& files) : files(files) {
    try {
        if (const auto text = files.Read(fileName))
            Load(*text);
    } catch (const std::runtime_error& error) {
        Console::Warning("The settings start from their defaults: {}", error.what());
        // `Load` may throw halfway, with the entries before the bad one already in the map.
        values.clear();
        files.KeepAside(fileName);
    }
}

void Settings::Load(const std::string& text) {
    const Json store = Json::Parse(text);
    if (!store.IsObject())
        throw JsonError("expected an object");
    for (size_t index = 0; index < store.Size(); ++index) {
        const Json& stored = store.Items()[index];
        Value& value = values[store.Keys()[index]];
        // The stored form decides the type. What is neither text nor an integer has to convert to
        // a number, or the whole load fails.
        if (stored.IsText())
            value = stored.AsText();
        else if (stored.IsInteger())
            value = int(stored.AsInteger());
        else
            value = float(stored.AsNumber());
    }
}

template <class T> T Settings::Get(std::string_view key, T fallback) const {
    const auto found = values.find(key);
    const T* value = found == values.end() ? nullptr : std::get_if<T>(&found->second);
    return value ? *value : fallback;
}

int Settings::GetInt(std::string_view key, int fallback) const {
    return Get(key, fallback);
}

float Settings::GetFloat(std::string_view key, float fallback) const {
    return Get(key, fallback);
}

std::string Settings::GetText(std::string_view key, std::string fallback) const {
    return Get(key, std::move(fallback));
}

void Settings::Set(std::string_view key, Value value) {
    // Equal means the same type and the same value, so writing 1 as a float over 1 as an int still
    // counts as a change.
    if (const auto found = values.find(key); found != values.end() && found->second == value)
        return;
    values.insert_or_assign(std::string(key), std::move(value));
    changed = true;
}

void Settings::SetInt(std::string_view key, int value) {
    Set(key, value);
}

void Settings::SetFloat(std::string_view key, float value) {
    // JSON has no word for what is not a finite number.
    constexpr float largest = std::numeric_limits<float>::max();
    // `clamp` would let a NaN through, so that is tested first. Infinity becomes about 3.4e38.
    Set(key, std::isnan(value) ? 0.f : std::clamp(value, -largest, largest));
}

void Settings::SetText(std::string_view key, std::string value) {
    Set(key, std::move(value));
}

void Settings::Delete(std::string_view key) {
    // Or-ing keeps an earlier unsaved change when this key turns out to be missing.
    changed |= values.erase(std::string(key)) > 0;
}

void Settings::DeleteAll() {
    changed |= !values.empty();
    values.clear();
}

void Settings::Flush() {
    // Lowers the flag and tests its old value in one step.
    if (!std::exchange(changed, false))
        return;
    Json store = Json::Object();
    for (const auto& [key, value] : values)
        store.Set(key, std::visit([](const auto& held) { return Json(held); }, value));
    files.Write(fileName, store.Write(Json::Layout::Indented));
}
