#pragma once

#include "platform/time/DateTime.h"

#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Tessaron {

/// The text or the bytes are not a packed record of the kind that was asked for.
struct PackError : std::runtime_error {
    using runtime_error::runtime_error;
};

/// Single fields in the protocol buffers encoding.
namespace Wire {

using Bytes = std::string;

void PutVarint(Bytes& message, uint32_t number, int64_t value);
void PutFloat(Bytes& message, uint32_t number, float value);
void PutBytes(Bytes& message, uint32_t number, std::string_view value);
/// As a message of its own: the time since 1970 in the coarsest unit that fits, and that unit.
void PutDate(Bytes& message, uint32_t number, DateTime value);

/// One field as it was found. Asking for what it does not hold throws `PackError`.
struct Field {
    enum class Type { Varint, Fixed64, Delimited, Fixed32 };

    uint32_t number = 0;
    Type type = Type::Varint;
    uint64_t bits = 0;
    std::string_view bytes; ///< Points into the message.

    int64_t AsVarint() const;
    uint8_t AsByte() const;
    float AsFloat() const;
    std::string_view AsBytes() const;
    DateTime AsDate() const;
    /// One number, or a packed run of them.
    std::vector<int> AsInts() const;
};

/// Throws `PackError` unless the message consists of whole fields.
std::vector<Field> Split(std::string_view message);

} // namespace Wire
} // namespace Tessaron
