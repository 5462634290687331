#pragma once

#include "engine/fields/Fields.h"

/// Lists a text or list that saves and the server spell `null` while it holds nothing.
template <class T> void NullWhenEmpty(FieldVisitor& v, std::string_view key, T& member) {
    if (v.reading || v.dialect != Dialect::General || !member.empty())
        return v(key, member);
    Json null;
    v(key, null);
}

/// Lists a run of ordinary members inside a hand-made `Fields`.
#define VISIT(v, ...) (v).All(#__VA_ARGS__, __VA_ARGS__)

/// A new value from its JSON; an empty one from an empty text or "null". Throws `JsonError`.
template <class T> T ParseOrEmpty(std::string_view text) {
    T value{};
    FieldReader reader;
    if (!text.empty())
        FieldCodec<T>::Read(value, Json::Parse(text), reader);
    return value;
}
