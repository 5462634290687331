#pragma once

#include "platform/Json.h"

#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

class Node;

enum class Dialect {
    Data,    ///< Files under `data/`: strict; enums by name, vectors as lists, references as paths.
    General, ///< Saves and answers of the server: nulls are written.
    Small,   ///< Small records in the settings store: no nulls, absent text is "".
};

/// Where reading stands, and in the data dialect what was found wrong so far.
struct FieldReader {
    Dialect dialect = Dialect::General;
    std::string file;
    std::string place;
    Node* holder = nullptr; ///< Paths start here.
    std::vector<std::string> faults;
    /// A record in a save has as many names as members, but not the same. A save of another version has fewer
    /// or more.
    bool foundBrokenName = false;

    void Fault(const Json& at, std::string_view what);
};

/// How a type is read and written. To make a new type fit for fields, specialise this with
///
///     static void Read(T&, const Json&, FieldReader&); // throws JsonError("expected ...")
///     static Json Write(const T&, Dialect);
///     static void Adopt(T&);                           // only if it can hold references into a cloned tree
///     static bool IsMissing(const T&);                 // only if a template has to set it
template <class T> struct FieldCodec;

/// A codec without its type, so that the work on records is compiled once.
struct FieldType {
    void (*read)(void* member, const Json&, FieldReader&);
    Json (*write)(const void* member, Dialect);
    void (*copy)(void* to, const void* from);
    void (*adopt)(void* member);
    bool (*isMissing)(const void* member);
};

template <class T> void AdoptField(T& member) {
    if constexpr (requires { FieldCodec<T>::Adopt(member); })
        FieldCodec<T>::Adopt(member);
}

namespace detail {

template <class T> inline constexpr bool (*missingTestOf)(const void*) = nullptr;
template <class T>
    requires requires { &FieldCodec<T>::IsMissing; }
inline constexpr bool (*missingTestOf<T>)(const void*) =
    [](const void* member) { return FieldCodec<T>::IsMissing(*static_cast<const T*>(member)); };

} // namespace detail

template <class T>
inline constexpr FieldType fieldTypeOf{
    [](void* member, const Json& json, FieldReader& reader) {
        FieldCodec<T>::Read(*static_cast<T*>(member), json, reader);
    },
    [](const void* member, Dialect dialect) {
        return FieldCodec<T>::Write(*static_cast<const T*>(member), dialect);
    },
    [](void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); },
    [](void* member) { AdoptField(*static_cast<T*>(member)); },
    detail::missingTestOf<T>,
};

/// Is shown the members of a record, one by one. Where key and member differ, or a member is computed,
/// a record writes its list by hand: `v("items", entries);`.
class FieldVisitor {
public:
    Dialect dialect = Dialect::Data;
    bool reading = false; ///< Whether members are being filled from JSON.

    template <class T> void operator()(std::string_view key, T& member) {
        Visit(key, &member, fieldTypeOf<T>);
    }

    /// `keys` is the list of members as the source spells it.
    template <class... T> void All([[maybe_unused]] std::string_view keys, T&... members) {
        (Visit(TakeKey(keys), &members, fieldTypeOf<T>), ...);
    }

protected:
    ~FieldVisitor() = default;
    virtual void Visit(std::string_view key, void* member, const FieldType& type) = 0;

private:
    static std::string_view TakeKey(std::string_view& keys);
};

template <class T>
concept HasFields = requires(T& record, FieldVisitor& v) { record.Fields(v); };

/// Any record, without its type.
class RecordView {
public:
    template <HasFields T>
    RecordView(T& record)
        : record(&record), show([](void* any, FieldVisitor& v) { static_cast<T*>(any)->Fields(v); }) {}

    void Read(const Json& json, FieldReader& reader) const;
    Json Write(Dialect dialect) const;
    bool Has(std::string_view key) const;
    /// The keys of the members that have to be set and are not.
    std::vector<std::string_view> Missing() const;
    /// Points the references of a fresh copy into the clone it belongs to.
    void Adopt() const;
    /// Copies and adopts the fields of another record of the same type.
    void CloneFrom(const RecordView& original) const;

private:
    template <class Call> void Each(Dialect dialect, bool reading, Call call) const;

    void* record;
    void (*show)(void*, FieldVisitor&);
};

/// Reads one value under its key. In the data dialect a fault is noted with its place and reading goes on.
void ReadField(std::string_view key, void* member, const FieldType& type, const Json& json,
               FieldReader& reader);
