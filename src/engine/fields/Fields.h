#pragma once

#include "engine/fields/ContainerCodecs.h"

/// Lists the members of a record, once, inside it. The key in the file is the member's own name: add members
/// to a record that players have saved, and never rename one.
/// (A template, so that only the files that read or write the record pay for it.)
#define FIELDS(...)                                                                                          \
    template <std::same_as<FieldVisitor> Visitor> void Fields(Visitor& v) {                                  \
        v.All(#__VA_ARGS__ __VA_OPT__(, ) __VA_ARGS__);                                                      \
    }

/// The same for a record that has the members of `Base` first.
#define FIELDS_AFTER(Base, ...)                                                                              \
    template <std::same_as<FieldVisitor> Visitor> void Fields(Visitor& v) {                                  \
        Base::Fields(v);                                                                                     \
        v.All(#__VA_ARGS__ __VA_OPT__(, ) __VA_ARGS__);                                                      \
    }

template <class T>
std::string ToJson(const T& value, Dialect dialect = Dialect::General,
                   Json::Layout layout = Json::Layout::Compact) {
    return FieldCodec<T>::Write(value, dialect).Write(layout);
}

/// Unknown keys are passed over and missing ones keep their default. Nothing for a text that is broken, is
/// "null", or has a value of the wrong kind.
template <class T> std::optional<T> FromJson(std::string_view text, Dialect dialect = Dialect::General) {
    try {
        const auto json = Json::Parse(text);
        if (json.IsNull())
            return {};
        std::optional<T> value = T();
        FieldReader reader{dialect};
        FieldCodec<T>::Read(*value, json, reader);
        return value;
    } catch (const JsonError&) {
        return {};
    }
}

template <class T> std::string ToSmallJson(const T& value) {
    return ToJson(value, Dialect::Small);
}

template <class T> std::optional<T> FromSmallJson(std::string_view text) {
    return FromJson<T>(text, Dialect::Small);
}
