#include "engine/data/ColorNames.h"

#include "engine/data/DataCheck.h"
#include "engine/data/DataFolder.h"

namespace {

constexpr const char* file = "ui/colors.json";

const DataKind kind(file, [](const std::string&) { The<ColorNames>(); });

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

Color ColorNames::Get(std::string_view name) const {
    if (const auto color = Find(name))
        return *color;
    throw DataError(fmt::format("data/{}: there is no colour \"{}\"", file, name));
}
