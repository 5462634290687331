#pragma once

#include "naval/combat/packing/GameDataSerializer.h"
#include "naval/combat/packing/Package.h"

/// Turns records into protocol buffers bytes or their hexadecimal text, and back. What cannot be read throws
/// `PackError`, and gives no part of a record.
namespace Tessaron::Packer {

/// Two upper-case digits a byte.
std::string ByteArrayToString(std::string_view bytes);
/// Takes digits of either case.
Wire::Bytes StringToByte(std::string_view text);

template <class T> Wire::Bytes Pack(const T& instance) {
    return GameDataSerializer::Serialize(instance);
}

template <class T> T Unpack(std::string_view bytes) {
    T instance{};
    GameDataSerializer::Deserialize(bytes, instance);
    return instance;
}

template <class T> std::string PackString(const T& instance) {
    return ByteArrayToString(Pack(instance));
}

template <class T> T UnpackString(std::string_view text) {
    return Unpack<T>(StringToByte(text));
}

} // namespace Tessaron::Packer
