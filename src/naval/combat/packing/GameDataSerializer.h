/*
 * Turns records into numbered fields and back, without code for each record. Serialize walks the
 * `numbered` tuple, lets PutMember decide what may be left out, and has Put choose the encoding;
 * nested messages come back to Serialize. Deserialize mirrors it: a message is split into fields,
 * TakeField finds where a field belongs, and Take decodes it into the member. Types choose the
 * path at compile time, so a new type needs its branch in both Put and Take.
 */
#pragma once

#include "naval/combat/packing/Numbered.h"
#include "naval/combat/packing/Wire.h"

#include <algorithm>
#include <optional>
#include <variant>

namespace Tessaron {

/// Writes and reads messages by the field numbers of their records. A message is a record, a list (field 1,
/// repeated) or a `std::variant` of a base record and its kinds. Any other type does not compile.
class GameDataSerializer {
public:
    template <Contract T> static Wire::Bytes Serialize(const T& record) {
        if constexpr (KindContract<T>) {
            Wire::Bytes message;
            // The kind's own members go into one nested field, and the base's follow beside it. A
            // kind number must therefore differ from the field numbers of the base, or reading
            // would mix them up.
            Wire::PutBytes(message, T::kindNumber, OwnMembers(record));
            return message + OwnMembers<typename T::Base>(record);
        } else {
            return OwnMembers(record);
        }
    }
    template <class... Kinds> static Wire::Bytes Serialize(const std::variant<Kinds...>& any) {
        return std::visit([](const auto& record) { return Serialize(record); }, any);
    }
    template <class T> static Wire::Bytes Serialize(const std::vector<T>& list) {
        Wire::Bytes message;
        PutMember(message, listNumber, list);
        return message;
    }

    /// Reads over what is there, and adds to lists. Fields of unknown numbers are skipped.
    template <class T> static void Deserialize(std::string_view message, T& into) {
        for (const auto& field : Wire::Split(message))
            TakeField(field, into);
    }

private:
    static constexpr uint32_t listNumber = 1;

    template <Contract T> static Wire::Bytes OwnMembers(const T& record) {
        Wire::Bytes message;
        std::apply([&](auto... each) { (PutMember(message, each.number, record.*each.member), ...); },
                   T::numbered);
        return message;
    }

    /// Zero, false and what is unset are left out.
    template <class T> static void PutMember(Wire::Bytes& message, uint32_t number, const T& value) {
        // Reading leaves a missing member as it was: a 5 already there stays 5 if the message was
        // written from 0. Read into a fresh record to get zeros back.
        if constexpr (std::is_scalar_v<T>)
            if (value == T{})
                return;
        Put(message, number, value);
    }
    template <class T>
    static void PutMember(Wire::Bytes& message, uint32_t number, const std::optional<T>& value) {
        // A set zero is left out as well and comes back as unset, whereas a set empty text is not
        // skipped.
        if (value)
            PutMember(message, number, *value);
    }
    template <class T>
    static void PutMember(Wire::Bytes& message, uint32_t number, const std::vector<T>& list) {
        // Put and not PutMember, so that zeros keep their place: {5, 0, 7} gives three fields.
        for (const auto& element : list)
            Put(message, number, element);
    }

    template <class T> static void Put(Wire::Bytes& message, uint32_t number, const T& value) {
        if constexpr (std::is_same_v<T, float>)
            Wire::PutFloat(message, number, value);
        else if constexpr (std::is_integral_v<T> || std::is_enum_v<T>)
            Wire::PutVarint(message, number, static_cast<int64_t>(value));
        else if constexpr (std::is_same_v<T, std::string>)
            Wire::PutBytes(message, number, value);
        else if constexpr (std::is_same_v<T, DateTime>)
            Wire::PutDate(message, number, value);
        else
            Wire::PutBytes(message, number, Serialize(value));
    }

    template <Contract T> static void TakeField(const Wire::Field& field, T& record) {
        if constexpr (KindContract<T>) {
            if (field.number != T::kindNumber)
                return TakeOwnMember<typename T::Base>(field, record);
            for (const auto& inner : Wire::Split(field.AsBytes()))
                TakeOwnMember(inner, record);
        } else {
            TakeOwnMember(field, record);
        }
    }
    // A kind number first turns the record into that kind, then the visit hands the field to
    // whatever is held. Base members may thus come before or after the kind's field.
    template <class Base, class... Kinds>
    static void TakeField(const Wire::Field& field, std::variant<Base, Kinds...>& any) {
        ((field.number == Kinds::kindNumber ? TurnInto<Kinds>(any) : void()), ...);
        std::visit([&](auto& record) { TakeField(field, record); }, any);
    }
    template <class T> static void TakeField(const Wire::Field& field, std::vector<T>& list) {
        if (field.number == listNumber)
            Take(field, list);
    }

    /// The members of the base stay.
    template <class Kind, class Any> static void TurnInto(Any& any) {
        // A kind that is already held keeps its own members, so a repeated field adds to them. A
        // different kind is cut down to its base first.
        if (!std::holds_alternative<Kind>(any))
            any = std::visit([](const typename Kind::Base& base) { return Kind{base}; }, any);
    }

    template <Contract T> static void TakeOwnMember(const Wire::Field& field, T& record) {
        std::apply(
            [&](auto... each) {
                ((field.number == each.number ? Take(field, record.*each.member) : void()), ...);
            },
            T::numbered);
    }

    template <class T> static void Take(const Wire::Field& field, T& value) {
        // A bool is also a scalar of one byte, so it is tested earlier, to be read as a varint.
        // Scalars outside these branches would reach the last one and not compile.
        if constexpr (std::is_same_v<T, float>)
            value = field.AsFloat();
        else if constexpr (std::is_same_v<T, int> || std::is_same_v<T, bool>)
            value = static_cast<T>(field.AsVarint());
        else if constexpr (std::is_scalar_v<T> && sizeof(T) == 1)
            value = static_cast<T>(field.AsByte());
        else if constexpr (std::is_same_v<T, std::string>)
            value = field.AsBytes();
        else if constexpr (std::is_same_v<T, DateTime>)
            value = field.AsDate();
        else
            Deserialize(field.AsBytes(), value);
    }
    template <class T> static void Take(const Wire::Field& field, std::optional<T>& value) {
        // Fills a value that is already there instead of replacing it, so a nested record sent in
        // two parts is merged.
        Take(field, value ? *value : value.emplace(T{}));
    }
    template <class T> static void Take(const Wire::Field& field, std::vector<T>& list) {
        Take(field, list.emplace_back());
    }
    static void Take(const Wire::Field& field, std::vector<int>& list) {
        // One field may hold several numbers; this plain overload wins over the template for lists
        // of int.
        std::ranges::copy(field.AsInts(), std::back_inserter(list));
    }
};

} // namespace Tessaron
