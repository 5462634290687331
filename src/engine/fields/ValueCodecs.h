#pragma once

#include "engine/core/Color.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Math.h"
#include "engine/fields/FieldVisitor.h"

#include <concepts>

struct DateTime;

template <class T>
concept PlainValue =
    std::same_as<T, bool> || std::same_as<T, float> || std::same_as<T, double> ||
    std::same_as<T, std::string> || std::same_as<T, Json> || std::same_as<T, Vec2> || std::same_as<T, Vec3> ||
    std::same_as<T, Vec4> || std::same_as<T, Quat> || std::same_as<T, Color> || std::same_as<T, DateTime>;

/// In data files a vector is a list or one number for all its parts, a rotation its three angles.
template <PlainValue T> struct FieldCodec<T> {
    static void Read(T& value, const Json& json, FieldReader& reader);
    static Json Write(const T& value, Dialect dialect);
};

template <std::integral T>
    requires(!PlainValue<T>)
struct FieldCodec<T> {
    static void Read(T& value, const Json& json, FieldReader&) {
        const int64_t number = json.AsInteger();
        if (!std::in_range<T>(number))
            throw JsonError("the number " + std::to_string(number) + " is out of range");
        value = static_cast<T>(number);
    }
    static Json Write(T value, Dialect) { return static_cast<int64_t>(value); }
};

/// Takes a name, or a number that has one or that `isAdded` knows.
int ReadEnum(const EnumNames& names, const Json& json, bool (*isAdded)(int));

/// Where data adds values to an enumeration, a function `IsAddedByData(T)` beside it tells which they are.
template <class T>
    requires std::is_enum_v<T>
struct FieldCodec<T> {
    static void Read(T& value, const Json& json, FieldReader&) {
        bool (*isAdded)(int) = nullptr;
        if constexpr (requires { IsAddedByData(value); })
            isAdded = [](int number) { return IsAddedByData(static_cast<T>(number)); };
        value = static_cast<T>(ReadEnum(EnumNames::Of<T>(), json, isAdded));
    }
    static Json Write(T value, Dialect dialect) {
        return dialect == Dialect::Data ? Json(EnumName(value)) : Json(static_cast<int64_t>(value));
    }
};
