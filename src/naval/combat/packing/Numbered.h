#pragma once

#include <cstdint>
#include <tuple>

namespace Tessaron {

/// A member of a record and the number of its field. A record that can be packed lists these once, in the
/// order in which they are written:
///
///     static constexpr std::tuple numbered{Numbered{1, &Flag::owner}, Numbered{2, &Flag::colour}};
template <class Record, class Member> struct Numbered {
    uint32_t number;
    Member Record::* member;
};

template <class T>
concept Contract = requires { T::numbered; };

/// One kind of a base record. Its own members lie in the field `kindNumber` of the base's message.
template <class T>
concept KindContract = Contract<T> && Contract<typename T::Base> && requires { T::kindNumber; };

} // namespace Tessaron
