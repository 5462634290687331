/*
 * Gives records, lists, arrays, maps, optionals and shared pointers their JSON form by handing
 * inner values to the codecs of their own types, so containers can nest. List elements and map
 * values are read through `ReadField`, which in the data dialect notes a fault with its place and
 * goes on. Much of the reading fills what is already there, so JSON that names a few members
 * changes just those. `Adopt` descends the same way after a copy has been made.
 */
#pragma once

#include "engine/fields/ValueCodecs.h"

#include <array>
#include <memory>
#include <optional>

template <HasFields T> struct FieldCodec<T> {
    static void Read(T& record, const Json& json, FieldReader& reader) {
        RecordView(record).Read(json, reader);
    }
    static Json Write(const T& record, Dialect dialect) {
        // One `Fields` serves reading and writing, so it wants a mutable record; the codecs get
        // the members as const.
        return RecordView(const_cast<T&>(record)).Write(dialect);
    }
    static void Adopt(T& record) { RecordView(record).Adopt(); }
};

namespace detail {

/// The element that a key such as "[2]" names.
size_t PatchedIndex(const std::string& key, size_t size);
void ReadElement(size_t index, void* element, const FieldType& type, const Json& json, FieldReader& reader);

template <class List> struct ListCodec {
    using Element = typename List::value_type;

    /// Reads an object such as `{"[2]": ...}` into the elements that it names.
    static void Patch(List& list, const Json& json, FieldReader& reader) {
        // A fault inside an element is noted and the next key follows, but a key that names no
        // element throws out of the loop. The elements patched before it stay changed.
        for (const auto& key : json.Keys())
            ReadField(key, &list[PatchedIndex(key, list.size())], fieldTypeOf<Element>, json[key], reader);
    }
    static Json Write(const List& list, Dialect dialect) {
        auto json = Json::List();
        for (const auto& element : list)
            json.Append(FieldCodec<Element>::Write(element, dialect));
        return json;
    }
    static void Adopt(List& list) {
        for (auto& element : list)
            AdoptField(element);
    }
};

} // namespace detail

template <class T> struct FieldCodec<std::vector<T>> : detail::ListCodec<std::vector<T>> {
    static void Read(std::vector<T>& list, const Json& json, FieldReader& reader) {
        // Patching `[1, 2, 3]` with `{"[1]": 5}` gives `[1, 5, 3]`: the size stays, and so do
        // elements that are not named.
        if (json.IsObject() && reader.dialect == Dialect::Data)
            return FieldCodec::Patch(list, json, reader);
        if (!json.IsList() && !json.IsNull())
            throw JsonError("expected a list");
        // A list replaces the old one. Each element starts from its defaults, so a key left out
        // does not take over what the former element at that index had.
        list.clear();
        for (size_t i = 0; i < json.Size(); ++i)
            detail::ReadElement(i, &list.emplace_back(), fieldTypeOf<T>, json.Items()[i], reader);
    }
};

template <class T, size_t size>
struct FieldCodec<std::array<T, size>> : detail::ListCodec<std::array<T, size>> {
    static void Read(std::array<T, size>& list, const Json& json, FieldReader& reader) {
        if (json.IsObject() && reader.dialect == Dialect::Data)
            return FieldCodec::Patch(list, json, reader);
        // Neither null nor a shorter list will do, as an array cannot shrink. Elements are not
        // reset first, so records in it keep the members that the JSON leaves out.
        if (!json.IsList() || json.Size() != size)
            throw JsonError("expected a list of " + std::to_string(size));
        for (size_t i = 0; i < size; ++i)
            detail::ReadElement(i, &list[i], fieldTypeOf<T>, json.Items()[i], reader);
    }
};

/// `OrderedMap` and the standard maps, with texts, numbers or enums as keys. Reading adds to what is there.
template <class Map>
    requires requires { typename Map::mapped_type; } && (!HasFields<Map>)
struct FieldCodec<Map> {
    using Key = typename Map::key_type;
    using Value = typename Map::mapped_type;

    static void Read(Map& map, const Json& json, FieldReader& reader) {
        if (json.IsNull())
            return map.clear();
        if (!json.IsObject())
            throw JsonError("expected an object");
        for (size_t i = 0; i < json.Size(); ++i) {
            const auto& text = json.Keys()[i];
            Key key{};
            // JSON keys are texts, so for an integer key "12" is parsed into the number that its
            // codec expects. Other keys, enums included, are read as text.
            FieldCodec<Key>::Read(key, std::is_integral_v<Key> ? Json::Parse(text) : Json(text), reader);
            // `map[key]` makes a default value for a new key and finds the present one for a known
            // key, which is then filled further.
            ReadField(text, &map[key], fieldTypeOf<Value>, json.Items()[i], reader);
        }
    }
    static Json Write(const Map& map, Dialect dialect) {
        auto json = Json::Object();
        for (const auto& [key, value] : map) {
            // Keys are written in the data dialect whatever the values use, so that enums go by
            // name. A key that does not come out as text, such as the number 12, is written out as
            // "12".
            const Json text = FieldCodec<Key>::Write(key, Dialect::Data);
            json.Set(text.IsText() ? text.AsText() : text.Write(), FieldCodec<Value>::Write(value, dialect));
        }
        return json;
    }
    static void Adopt(Map& map) {
        for (auto& [key, value] : map)
            AdoptField(value);
    }
};

template <class T> struct FieldCodec<std::optional<T>> {
    static void Read(std::optional<T>& value, const Json& json, FieldReader& reader) {
        if (json.IsNull())
            return value.reset();
        // A value that is present is kept and filled further; just an empty one starts from
        // defaults.
        if (!value)
            value = T();
        FieldCodec<T>::Read(*value, json, reader);
    }
    static Json Write(const std::optional<T>& value, Dialect dialect) {
        if (value)
            return FieldCodec<T>::Write(*value, dialect);
        // The small dialect has no nulls, so an empty optional is written as a default value, and
        // reading that back gives a value, not an empty optional.
        return dialect == Dialect::Small ? FieldCodec<T>::Write(T(), dialect) : Json();
    }
    static void Adopt(std::optional<T>& value) {
        if (value)
            AdoptField(*value);
    }
};

/// Reading never changes the record that others share, it makes a new one. A clone gets a copy of its own,
/// unless the record is `const`.
template <class T> struct FieldCodec<std::shared_ptr<T>> {
    using Plain = std::remove_const_t<T>;

    static void Read(std::shared_ptr<T>& value, const Json& json, FieldReader& reader) {
        if (json.IsNull())
            return value.reset();
        // The work is done on a copy and the pointer moves last, so if reading throws, `value`
        // still points to the old record, unchanged.
        auto next = value ? std::make_shared<Plain>(*value) : std::make_shared<Plain>();
        FieldCodec<Plain>::Read(*next, json, reader);
        value = std::move(next);
    }
    static Json Write(const std::shared_ptr<T>& value, Dialect dialect) {
        if (value)
            return FieldCodec<Plain>::Write(*value, dialect);
        return dialect == Dialect::Small ? FieldCodec<Plain>::Write(Plain(), dialect) : Json();
    }
    // For a `const` record this does not exist, so `AdoptField` does nothing and the clone goes on
    // sharing it.
    static void Adopt(std::shared_ptr<T>& value)
        requires(!std::is_const_v<T>)
    {
        if (!value)
            return;
        // Copying a member copied just the pointer. The record has to be duplicated before it is
        // adopted, or the original's references would be turned towards the clone.
        value = std::make_shared<T>(*value);
        AdoptField(*value);
    }
};
