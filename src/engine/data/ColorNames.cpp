#include "engine/data/ColorNames.h"

#include "engine/core/Strings.h"
#include "engine/data/DataCheck.h"
#include "engine/data/DataFolder.h"

#include <set>

namespace {

constexpr const char* file = "ui/colors.json";

const DataKind kind(file, [](const std::string&) { The<ColorNames>().RefuseUnread(); });

std::set<std::string_view>& NamedByCode() {
    static std::set<std::string_view> names;
    return names;
}

/// As a value, or in the colour tag of a text.
bool IsNamedIn(const std::string& text, const std::string& name) {
    return Strings::Contains(text, "\"" + name + "\"") || Strings::Contains(text, "=" + name + ">");
}

} // namespace

ColorNames::ColorNames() {
    const Json table = The<DataFolder>().ReadJson(file);
    for (const std::string& name : table.Keys()) {
        const auto color = table[name].IsText() ? Color::Parse(table[name].AsText()) : std::nullopt;
        if (!color)
            throw DataError(fmt::format("data/{}:{}: {}: expected a colour such as \"#FFC83D\"", file,
                                        table[name].line, name));
        colors[name] = *color;
    }
}

std::optional<Color> ColorNames::Find(std::string_view name) const {
    const auto found = colors.find(name);
    return found == colors.end() ? std::nullopt : std::optional(found->second);
}

void ColorNames::RefuseUnread() const {
    std::set<std::string> unread;
    for (const auto& [name, color] : colors)
        if (!NamedByCode().contains(name))
            unread.insert(name);
    const auto& data = The<DataFolder>();
    for (const auto& path : data.List())
        if (path != file && path.ends_with(".json"))
            std::erase_if(unread,
                          [text = data.ReadText(path)](const auto& name) { return IsNamedIn(text, name); });
    RequireData(unread.empty(), fmt::format("no colour that nothing names: {}", fmt::join(unread, ", ")));
}

NamedColor::NamedColor(const char* name) : name(name) {
    NamedByCode().insert(name);
}

NamedColor::operator Color() const {
    if (const auto color = The<ColorNames>().Find(name))
        return *color;
    throw DataError(fmt::format("data/{}: there is no colour \"{}\"", file, name));
}
