#pragma once

#include <map>
#include <string>
#include <string_view>
#include <variant>

class Files;

/// Small values that outlive a run, by key. A key that holds another type reads as missing.
class Settings {
public:
    static constexpr std::string_view fileName = "settings.json";

    /// A damaged store is kept aside, and this one starts empty.
    explicit Settings(Files& files);
    Settings(const Settings&) = delete;
    ~Settings() { Flush(); }

    int GetInt(std::string_view key, int fallback = 0) const;
    float GetFloat(std::string_view key, float fallback = 0) const;
    std::string GetText(std::string_view key, std::string fallback = {}) const;
    bool Has(std::string_view key) const { return values.contains(key); }

    void SetInt(std::string_view key, int value);
    void SetFloat(std::string_view key, float value);
    void SetText(std::string_view key, std::string value);
    void Delete(std::string_view key);
    void DeleteAll();

    /// Hands the store to the files if it has changed. The engine does so at the end of every frame.
    void Flush();

private:
    using Value = std::variant<int, float, std::string>;

    template <class T> T Get(std::string_view key, T fallback) const;
    void Set(std::string_view key, Value value);
    void Load(const std::string& text);

    Files& files;
    std::map<std::string, Value, std::less<>> values;
    bool changed = false;
};
