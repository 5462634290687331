/*
 * Holds and writes JSON values. An object keeps its keys and values in two parallel vectors, so
 * key number i belongs to item number i, and every change must keep them in step. Writing walks
 * the tree recursively and appends to one string. The getters pass through Expect, which throws
 * with a piece of the offending value in the message.
 */
#include "platform/Json.h"

#include "platform/Utf8.h"

#include <algorithm>
#include <cmath>

#include <fmt/format.h>

namespace {

bool IsPlain(unsigned char byte) {
    return byte >= 0x20 && byte < 0x80 && byte != '"' && byte != '\\';
}

/// A broken letter is replaced: one of them would make the whole file unreadable.
void WriteText(std::string& out, std::string_view text) {
    static constexpr std::string_view escaped = "\"\\\b\f\n\r\t", letters = "\"\\bfnrt";
    out += '"';
    for (size_t i = 0; i < text.size(); ++i) {
        const char c = text[i];
        const auto byte = static_cast<unsigned char>(c);
        if (IsPlain(byte)) {
            // A run of plain bytes is copied in one go. The loop adds one more to the index by
            // itself, hence the length less one below.
            const size_t length = std::find_if_not(text.begin() + i, text.end(), IsPlain) - text.begin() - i;
            out.append(text.data() + i, length);
            i += length - 1;
        } else if (byte >= 0x80) {
            // A length of 0 marks a byte that begins no valid letter. It becomes one U+FFFD, and
            // the loop moves on by that single byte.
            const size_t length = Utf8::LetterLength(text.substr(i));
            out += length ? text.substr(i, length) : "\uFFFD";
            i += length ? length - 1 : 0;
        } else if (const auto at = escaped.find(c); at != std::string_view::npos) {
            out += '\\';
            out += letters[at];
        } else {
            out += fmt::format("\\u{:04x}", byte);
        }
    }
    out += '"';
}

// Numbers that are not finite have no form in JSON, so they are written as texts, which AsNumber
// turns back into numbers. For the others a missing point is put before the exponent or at the
// end: 3 becomes 3.0, and 1e+30 becomes 1.0e+30.
template <class T> void WriteReal(std::string& out, T value) {
    if (!std::isfinite(value))
        return WriteText(out, std::isnan(value) ? "NaN" : value > 0 ? "Infinity" : "-Infinity");
    auto digits = fmt::format("{}", value);
    if (digits.find('.') == std::string::npos)
        digits.insert(std::min(digits.find('e'), digits.size()), ".0");
    out += digits;
}

void BreakLine(std::string& out, int indent) {
    if (indent >= 0)
        out.append("\n").append(static_cast<size_t>(indent), ' ');
}

} // namespace

Json Json::List() {
    Json list;
    list.kind = Kind::List;
    return list;
}

Json Json::Object() {
    Json object;
    object.kind = Kind::Object;
    return object;
}

void Json::Expect(bool holds, const char* what) const {
    // The value is written out only on failure, and cut to 40 characters so that a large tree does
    // not flood the message.
    if (!holds)
        throw JsonError(fmt::format("expected {}, found {:.40}", what, Write()));
}

bool Json::AsBool() const {
    Expect(IsBool(), "true or false");
    return integer != 0;
}

int64_t Json::AsInteger() const {
    if (IsInteger())
        return integer;
    // The bound lies below 2^63, about 9.22e18, so the cast cannot overflow. NaN fails the
    // comparison with its own truncation, and infinity fails the bound.
    Expect(IsNumber() && number == std::trunc(number) && std::abs(number) < 9e18, "a whole number");
    return static_cast<int64_t>(number);
}

double Json::AsNumber() const {
    if (IsText() && (text == "NaN" || text == "Infinity" || text == "-Infinity"))
        return std::stod(text);
    Expect(IsNumber(), "a number");
    return IsInteger() ? static_cast<double>(integer) : number;
}

const std::string& Json::AsText() const {
    Expect(IsText(), "a text");
    return text;
}

// Goes through the keys one by one, so the cost grows with the size of the object.
const Json* Json::Find(std::string_view key) const {
    const auto found = std::ranges::find(keys, key);
    return found == keys.end() ? nullptr : &items[static_cast<size_t>(found - keys.begin())];
}

const Json& Json::operator[](std::string_view key) const {
    if (const auto* member = Find(key))
        return *member;
    throw JsonError(fmt::format("expected a member \"{}\"", key));
}

Json& Json::Append(Json element) {
    Expect(IsList(), "a list");
    return items.emplace_back(std::move(element));
}

Json& Json::Set(std::string_view key, Json value) {
    Expect(IsObject(), "an object");
    // Find gives a constant pointer into the items. Its distance from their start is the index
    // under which the member can be changed.
    if (const auto* member = Find(key))
        return items[static_cast<size_t>(member - items.data())] = std::move(value);
    if (items.empty()) {
        constexpr size_t membersOfMostRecords = 8;
        keys.reserve(membersOfMostRecords);
        items.reserve(membersOfMostRecords);
    }
    keys.emplace_back(key);
    return items.emplace_back(std::move(value));
}

std::string Json::Write(Layout layout) const {
    std::string out;
    // A negative indent stands for the compact layout. It is passed down unchanged, so BreakLine
    // adds nothing at any depth.
    WriteTo(out, layout == Layout::Indented ? 0 : -1);
    return out;
}

void Json::WriteTo(std::string& out, int indent) const {
    switch (kind) {
    case Kind::Null:
        out += "null";
        return;
    case Kind::Bool:
        out += integer ? "true" : "false";
        return;
    case Kind::Integer:
        out += fmt::format_int(integer).c_str();
        return;
    case Kind::Float:
        // Cast back to float so that the shortest digits are those of the float: 0.1f held as a
        // double would come out as 0.10000000149011612.
        return WriteReal(out, static_cast<float>(number));
    case Kind::Double:
        return WriteReal(out, number);
    case Kind::Text:
        return WriteText(out, text);
    case Kind::List:
    case Kind::Object:
        break;
    }

    const int inner = indent < 0 ? indent : indent + 2;
    out += IsList() ? '[' : '{';
    for (size_t i = 0; i < items.size(); ++i) {
        if (i > 0)
            out += ',';
        BreakLine(out, inner);
        if (IsObject()) {
            WriteText(out, keys[i]);
            out += indent < 0 ? ":" : ": ";
        }
        items[i].WriteTo(out, inner);
    }
    // An empty list or object stays on one line, as [] or {}.
    if (!items.empty())
        BreakLine(out, indent);
    out += IsList() ? ']' : '}';
}
