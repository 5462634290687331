/*
 * Writes and reads single protocol buffers fields by means of protozero. The `Put` functions
 * append one field to the message they are given. In the other direction `Split` cuts a message
 * into fields, and the `As` methods check the wire type of a field before they interpret it. A
 * date is a nested message of value and scale, so `PutDate` and `AsDate` use the same functions
 * again for the inner bytes. Exceptions of protozero leave here as `PackError`.
 */
#include "naval/combat/packing/Wire.h"

#include <array>
#include <bit>

#include <fmt/format.h>
#include <protozero/pbf_reader.hpp>
#include <protozero/pbf_writer.hpp>

namespace Tessaron::Wire {
namespace {

constexpr uint32_t valueField = 1, scaleField = 2;
/// The ticks of each scale: days, hours, minutes, seconds, milliseconds, ticks.
constexpr std::array<int64_t, 6> units{
    TimeSpan::ticksPerDay, 36'000'000'000, 600'000'000, 10'000'000, 10'000, 1};
/// With this scale the value 1 is the greatest date, and -1 the smallest.
constexpr int64_t scaleOfLimits = 15;

struct ScaledTime {
    int64_t value = 0;
    int64_t scale = 0;
};

int64_t EpochTicks() {
    return DateTime::FromUnixMilliseconds(0).ticks;
}

ScaledTime Scaled(DateTime date) {
    if (date == DateTime::Max() || date == DateTime::Min())
        return {date == DateTime::Max() ? 1 : -1, scaleOfLimits};
    const int64_t span = date.ticks - EpochTicks();
    // The units run from coarse to fine, so the first that divides the span is the coarsest, and
    // the final 1 makes sure that one is found. Three minutes are 1,800,000,000 ticks: days and
    // hours leave a remainder, minutes give value 3 on scale 2.
    const auto unit = std::ranges::find_if(units, [&](int64_t ticks) { return span % ticks == 0; });
    return {span / *unit, unit - units.begin()};
}

DateTime Unscaled(ScaledTime time) {
    // Must come before the check of the scale, which refuses 15 along with everything else outside
    // `units`.
    if (time.scale == scaleOfLimits && (time.value == 1 || time.value == -1))
        return time.value == 1 ? DateTime::Max() : DateTime::Min();
    if (time.scale < 0 || time.scale >= std::ssize(units))
        throw PackError(fmt::format("no date has the value {} on scale {}", time.value, time.scale));
    const int64_t unit = units[time.scale], epoch = EpochTicks();
    // Dividing the limits instead of multiplying the value keeps a huge value from overflowing. In
    // days the lower limit is -719162, the first day of the year 1, so -719163 is refused.
    if (time.value < -epoch / unit || time.value > (DateTime::Max().ticks - epoch) / unit)
        throw PackError(fmt::format("the date {} on scale {} is out of range", time.value, time.scale));
    return {epoch + time.value * unit};
}

void Expect(const Field& field, Field::Type type) {
    if (field.type != type)
        throw PackError(fmt::format("field {} has the wrong wire type", field.number));
}

/// The library cuts a length down to 32 bits, so that a huge one could pass for a short one.
void RefuseOverlongField(protozero::data_view rest) {
    const char* at = rest.data();
    // `rest` still includes the length itself, so this stops only lengths beyond all that is left.
    // After 02 4D, the length 2 passes here, and `get_view` then finds one byte missing.
    if (protozero::decode_varint(&at, rest.data() + rest.size()) > rest.size())
        throw protozero::end_of_buffer_exception();
}

Field TakeField(protozero::pbf_reader& reader) {
    const uint32_t number = reader.tag();
    switch (reader.wire_type()) {
    case protozero::pbf_wire_type::varint:
        return {number, Field::Type::Varint, reader.get_uint64()};
    case protozero::pbf_wire_type::fixed64:
        return {number, Field::Type::Fixed64, reader.get_fixed64()};
    case protozero::pbf_wire_type::fixed32:
        return {number, Field::Type::Fixed32, reader.get_fixed32()};
    // Only fields with a length get here, as `next` has already thrown for wire types it does not
    // know.
    default:
        RefuseOverlongField(reader.data());
        const auto view = reader.get_view();
        return {number, Field::Type::Delimited, 0, {view.data(), view.size()}};
    }
}

PackError Malformed(const protozero::exception& cause) {
    return PackError(fmt::format("malformed bytes: {}", cause.what()));
}

} // namespace

// Negative values take ten bytes. Zero is written like any other number, so leaving it out is up
// to the caller.
void PutVarint(Bytes& message, uint32_t number, int64_t value) {
    protozero::pbf_writer(message).add_int64(number, value);
}

void PutFloat(Bytes& message, uint32_t number, float value) {
    protozero::pbf_writer(message).add_float(number, value);
}

void PutBytes(Bytes& message, uint32_t number, std::string_view value) {
    protozero::pbf_writer(message).add_bytes(number, value.data(), value.size());
}

void PutDate(Bytes& message, uint32_t number, DateTime value) {
    const ScaledTime time = Scaled(value);
    Bytes inner;
    // Zeros are left out and `AsDate` starts from zeros, so the start of 1970 becomes an empty
    // inner message. The field itself is still written, as 0A00 for number 1.
    if (time.value != 0)
        protozero::pbf_writer(inner).add_sint64(valueField, time.value);
    if (time.scale != 0)
        PutVarint(inner, scaleField, time.scale);
    PutBytes(message, number, inner);
}

int64_t Field::AsVarint() const {
    Expect(*this, Type::Varint);
    return static_cast<int64_t>(bits);
}

uint8_t Field::AsByte() const {
    Expect(*this, Type::Varint);
    // Checked before the cast, which would turn 256 into 0. A negative number has its high bits
    // set and is refused too.
    if (bits > UINT8_MAX)
        throw PackError(fmt::format("field {} holds {}, which overflows a byte", number, bits));
    return static_cast<uint8_t>(bits);
}

float Field::AsFloat() const {
    Expect(*this, Type::Fixed32);
    return std::bit_cast<float>(static_cast<uint32_t>(bits));
}

std::string_view Field::AsBytes() const {
    Expect(*this, Type::Delimited);
    return bytes;
}

DateTime Field::AsDate() const {
    ScaledTime time;
    // Other field numbers are skipped, and of repeated ones the last counts.
    for (const Field& field : Split(AsBytes())) {
        if (field.number == valueField)
            time.value = protozero::decode_zigzag64(field.AsVarint());
        else if (field.number == scaleField)
            time.scale = field.AsVarint();
    }
    return Unscaled(time);
}

std::vector<int> Field::AsInts() const try {
    if (type != Type::Delimited)
        return {static_cast<int>(AsVarint())};
    std::vector<int> values;
    for (const char *at = bytes.data(), *end = at + bytes.size(); at != end;)
        values.push_back(static_cast<int>(protozero::decode_varint(&at, end)));
    return values;
} catch (const protozero::exception& cause) {
    throw Malformed(cause);
}

// The fields hold views into `message`, which must outlive them. An empty message gives no fields.
std::vector<Field> Split(std::string_view message) try {
    std::vector<Field> fields;
    for (protozero::pbf_reader reader(message.data(), message.size()); reader.next();)
        fields.push_back(TakeField(reader));
    return fields;
} catch (const protozero::exception& cause) {
    throw Malformed(cause);
}

} // namespace Tessaron::Wire
