/*
 * Cuts, compares, parses and formats text without asking the locale. FormatValues finds the places
 * in a pattern and hands each value to ToText, which writes strings and bools as they are and
 * sends styled numbers on. There "K" leads to Shortened and any other style to ReadStyle, and both
 * end in the Styled that writes out the digits.
 */
#include "engine/core/Strings.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include <fmt/format.h>

namespace Strings {
namespace {

constexpr auto none = std::string_view::npos;

// Other bytes pass unchanged, so UTF-8 letters stay whole.
char Lower(char c) {
    return c >= 'A' && c <= 'Z' ? static_cast<char>(c - 'A' + 'a') : c;
}

template <class T> std::optional<T> Parse(std::string_view text) {
    text = Trim(text);
    // from_chars refuses a leading plus, so it is removed here. "+-5" keeps its plus and fails.
    if (text.starts_with('+') && !text.starts_with("+-"))
        text.remove_prefix(1);
    T value{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // Overflow, empty text and leftovers as in "12a" all give nothing.
    if (error != std::errc() || end != text.data() + text.size())
        return {};
    return value;
}

struct NumberStyle {
    size_t leastDigits = 1;
    size_t leastDecimals = 0;
    size_t mostDecimals = 0;
    bool grouped = false;
};

// The style must not be empty, which ToText sees to. Without a usable count, D takes 1 and F and N
// take 2.
NumberStyle ReadStyle(std::string_view style) {
    const char letter = Lower(style.front());
    const auto count =
        static_cast<size_t>(std::clamp(ParseInt(style.substr(1)).value_or(letter == 'd' ? 1 : 2), 0, 20));
    if (letter == 'd')
        return {.leastDigits = count};
    if (letter == 'f' || letter == 'n')
        return {1, count, count, letter == 'n'};

    // In a pattern, zeros are digits that must show and other decimals may drop out: "0.##" asks
    // for one digit and at most two decimals.
    const auto whole = style.substr(0, style.find('.'));
    const auto decimals = style.substr(std::min(style.size(), whole.size() + 1));
    const auto zeros = [](std::string_view text) {
        return static_cast<size_t>(std::ranges::count(text, '0'));
    };
    return {zeros(whole), zeros(decimals), decimals.size(), Contains(whole, ",")};
}

std::string Styled(long double number, const NumberStyle& style) {
    const long double shift = std::pow(10.L, style.mostDecimals);
    // Works on a whole number of the smallest decimals, with halves away from zero: 1234.5 as "N2"
    // becomes 123450, then "1234.50", then "1,234.50".
    const long double rounded = std::round(std::abs(number) * shift);
    // Padding leaves digits before the point: 0.05 as "F2" is 5, padded to "005" and written
    // "0.05".
    auto digits =
        fmt::format("{:0{}.0f}", rounded, std::max<size_t>(style.leastDigits + style.mostDecimals, 1));

    size_t point = digits.size() - style.mostDecimals;
    // Only decimals that may be missing go. With "0.##", 1.5 turns from "150" into "15", and 2
    // ends up without a point.
    while (digits.size() > point + style.leastDecimals && digits.back() == '0')
        digits.pop_back();
    if (digits.size() > point)
        digits.insert(point, ".");
    while (style.grouped && point > 3)
        digits.insert(point -= 3, ",");
    // What rounds to zero loses its minus, so there is no "-0.00".
    return number < 0 && rounded > 0 ? "-" + digits : digits;
}

/// Cut off, not rounded: a counter never shows more than there is to spend.
std::string Shortened(long double number) {
    if (std::abs(number) < 10'000)
        return Styled(std::trunc(number), {.grouped = true});
    std::string_view units = "KMBT";
    long double unit = 1000;
    // Moves on a letter for each factor of 1000 and stays at T for whatever is larger.
    for (; units.size() > 1 && std::abs(number) >= unit * 1000; unit *= 1000)
        units.remove_prefix(1);
    // Three digits at most up to the last unit: 12,345 gives 123 tenths and "12.3K", while 123,456
    // gives 1234 tenths and "123K".
    const long double tenths = std::trunc(number / (unit / 10));
    return Styled(std::abs(tenths) < 1000 ? tenths / 10 : std::trunc(tenths / 10), {.mostDecimals = 1}) +
           units[0];
}

std::string Styled(long double number, std::string_view style) {
    return style == "K" ? Shortened(number) : Styled(number, ReadStyle(style));
}

} // namespace

std::vector<std::string> Split(std::string_view text, char separator) {
    std::vector<std::string> pieces;
    // There is one piece more than there are separators, so empty text gives one empty piece.
    for (size_t end; (end = text.find(separator)) != none; text.remove_prefix(end + 1))
        pieces.emplace_back(text.substr(0, end));
    pieces.emplace_back(text);
    return pieces;
}

// The result looks into the caller's text and must not outlive it.
std::string_view Trim(std::string_view text) {
    constexpr std::string_view space = " \t\r\n";
    text.remove_prefix(std::min(text.find_first_not_of(space), text.size()));
    // For nothing but white space the search answers npos, and adding 1 wraps it to 0, which
    // leaves an empty view.
    return text.substr(0, text.find_last_not_of(space) + 1);
}

std::string Replace(std::string_view text, std::string_view what, std::string_view by) {
    std::string out;
    // An empty what would match forever without moving on. Inserted text is not searched again, so
    // replacing "aa" by "a" in "aaa" gives "aa".
    for (size_t at; !what.empty() && (at = text.find(what)) != none; text.remove_prefix(at + what.size()))
        out.append(text.substr(0, at)).append(by);
    return out.append(text);
}

std::string ToLower(std::string_view text) {
    std::string lower(text);
    std::ranges::transform(lower, lower.begin(), Lower);
    return lower;
}

bool Contains(std::string_view text, std::string_view piece) {
    return text.find(piece) != none;
}

bool EqualsIgnoringCase(std::string_view a, std::string_view b) {
    return std::ranges::equal(a, b, {}, Lower, Lower);
}

bool StartsWithIgnoringCase(std::string_view text, std::string_view start) {
    // substr stops at the end of a shorter text, which then compares as unequal.
    return EqualsIgnoringCase(text.substr(0, start.size()), start);
}

std::optional<int> ParseInt(std::string_view text) {
    return Parse<int>(text);
}

std::optional<int64_t> ParseLong(std::string_view text) {
    return Parse<int64_t>(text);
}

std::optional<double> ParseDouble(std::string_view text) {
    return Parse<double>(text);
}

std::string ToText(const Value& value, std::string_view style) {
    return std::visit(
        [style]<class T>(const T& held) -> std::string {
            // Strings and bools ignore the style. Infinity and NaN skip it too, as they have no
            // digits to round or group.
            if constexpr (std::is_same_v<T, std::string>)
                return held;
            else if constexpr (std::is_same_v<T, bool>)
                return held ? "True" : "False";
            else if (style.empty() || !std::isfinite(held))
                return fmt::format("{}", held);
            else
                return Styled(held, style);
        },
        value);
}

std::string FormatValues(std::string_view pattern, std::span<const Value> values) {
    std::string out;
    for (size_t i = 0; i < pattern.size(); ++i) {
        const auto rest = pattern.substr(i);
        // Comes before the search for a place, so that "{{0}}" gives "{0}" and not a value.
        if (rest.starts_with("{{") || rest.starts_with("}}")) {
            out += pattern[i++];
            continue;
        }
        if (const size_t end = rest.starts_with('{') ? rest.find('}') : none; end != none) {
            const auto place = rest.substr(1, end - 1);
            const size_t colon = place.find(':');
            // An unsigned index refuses "-1", and the place then stays in the text.
            const auto index = Parse<size_t>(place.substr(0, colon));
            if (index && *index < values.size()) {
                out += ToText(values[*index], colon == none ? "" : place.substr(colon + 1));
                // Moves to the closing brace, and the loop steps past it.
                i += end;
                continue;
            }
        }
        // A brace that opens no usable place is copied alone, and the scan goes on right behind
        // it.
        out += pattern[i];
    }
    return out;
}

} // namespace Strings
