#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

/// Working with texts, the same in every country. Case is known for the letters of keys and names: a to z.
namespace Strings {

/// Keeps empty pieces.
std::vector<std::string> Split(std::string_view text, char separator);
std::string_view Trim(std::string_view text);
std::string Replace(std::string_view text, std::string_view what, std::string_view by);
std::string ToLower(std::string_view text);
bool Contains(std::string_view text, std::string_view piece);
bool EqualsIgnoringCase(std::string_view a, std::string_view b);
bool StartsWithIgnoringCase(std::string_view text, std::string_view start);

/// Nothing unless the whole text, without the white space around it, is such a number.
std::optional<int> ParseInt(std::string_view text);
std::optional<int64_t> ParseLong(std::string_view text);
std::optional<double> ParseDouble(std::string_view text);

using Value = std::variant<std::string, bool, int64_t, float, double>;

/// `True` and `False`, a point, the shortest float. A number takes a style: "D2", "F1", "N0", "00", "0.##".
std::string ToText(const Value& value, std::string_view style = {});

/// Fills places such as "{0}" and "{1:D2}"; "{{" and "}}" are braces. A place without a value stays as it is.
std::string FormatValues(std::string_view pattern, std::span<const Value> values);

template <class... A> std::string Format(std::string_view pattern, const A&... values) {
    return FormatValues(pattern, std::vector<Value>{Value(values)...});
}

} // namespace Strings
