/*
 * Takes an enum's names from the compiler's spelling of a list of its values, where the position
 * in the list tells the number.
 */
#include "engine/core/EnumNames.h"

#include "engine/core/Strings.h"

EnumNames::EnumNames(std::string_view spelled) {
    // "... [values = <(Side)255, Side::None, Side::First, (Side)2, ...>]"
    spelled = spelled.substr(0, spelled.rfind('>')).substr(spelled.find("= <") + 3);
    int value = lowest;
    for (const auto& item : Strings::Split(spelled, ',')) {
        // Keeps what follows the last colon, bracket or space: "Side::None" gives "None",
        // "(Side)255" gives "255".
        const auto name = item.substr(item.find_last_of(":) ") + 1);
        // A bare number has no enumerator and is left out, but still counts, so in the list above
        // `None` is 0 and `First` is 1.
        if (!Strings::ParseLong(name))
            names.emplace_back(value, name);
        ++value;
    }
}

std::string EnumNames::Name(int value) const {
    for (const auto& [known, name] : names)
        if (known == value)
            return name;
    return std::to_string(value);
}

bool EnumNames::Has(int64_t value) const {
    return std::ranges::any_of(names, [value](const auto& known) { return known.first == value; });
}

std::optional<int> EnumNames::Value(std::string_view name) const {
    const auto plain = Strings::Replace(name, "-", "");
    for (const auto& [value, known] : names)
        if (Strings::EqualsIgnoringCase(known, plain))
            return value;
    return {};
}

std::string EnumNames::All() const {
    std::string all;
    for (const auto& [value, name] : names)
        all += (all.empty() ? "" : ", ") + name;
    return all;
}
