#pragma once

#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

struct JsonError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// A JSON value that keeps the order of its members and remembers the line it was read from.
/// Asking it for what it is not throws `JsonError`.
class Json {
public:
    enum class Kind : uint8_t { Null, Bool, Integer, Float, Double, Text, List, Object };
    enum class Layout { Compact, Indented };
    enum class DoubledKeys { LastCounts, Refuse };

    Json() = default;
    Json(bool value) : kind(Kind::Bool), integer(value) {}
    Json(int value) : kind(Kind::Integer), integer(value) {}
    Json(int64_t value) : kind(Kind::Integer), integer(value) {}
    Json(float value) : kind(Kind::Float), number(value) {}
    Json(double value) : kind(Kind::Double), number(value) {}
    Json(std::string value) : kind(Kind::Text), text(std::move(value)) {}
    Json(const char* value) : Json(std::string(value)) {}
    static Json List();
    static Json Object();

    /// Comments are passed over. The error names line and column.
    static Json Parse(std::string_view source, DoubledKeys doubledKeys = DoubledKeys::LastCounts);
    /// Floats are written as short as they can be read back, and always with a point.
    std::string Write(Layout layout = Layout::Compact) const;

    bool IsNull() const { return kind == Kind::Null; }
    bool IsBool() const { return kind == Kind::Bool; }
    bool IsInteger() const { return kind == Kind::Integer; }
    bool IsNumber() const { return IsInteger() || kind == Kind::Float || kind == Kind::Double; }
    bool IsText() const { return kind == Kind::Text; }
    bool IsList() const { return kind == Kind::List; }
    bool IsObject() const { return kind == Kind::Object; }

    bool AsBool() const;
    int64_t AsInteger() const;
    double AsNumber() const;
    const std::string& AsText() const;

    /// The elements of a list, or the values of an object's members.
    const std::vector<Json>& Items() const { return items; }
    const std::vector<std::string>& Keys() const { return keys; }
    size_t Size() const { return items.size(); }
    /// Null where there is no such member.
    const Json* Find(std::string_view key) const;
    const Json& operator[](std::string_view key) const;

    Json& Append(Json element);
    /// Replaces the member of that name, or adds it at the end.
    Json& Set(std::string_view key, Json value);

    /// 0 for a value that was not read from a text.
    int line = 0;

private:
    friend struct JsonBuilder;

    void Expect(bool holds, const char* what) const;
    void WriteTo(std::string& out, int indent) const;

    Kind kind = Kind::Null;
    int64_t integer = 0;
    double number = 0;
    std::string text;
    std::vector<Json> items;
    std::vector<std::string> keys;
};
