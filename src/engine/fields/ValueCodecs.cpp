/*
 * Turns plain values into JSON and back. The codec's Read and Write hand over to overloads of
 * ReadValue and WriteValue that are chosen by the type of the value, and compound types go through
 * the overloads of their parts: a rotation through a vector, a vector through float. When writing,
 * the dialect picks the shape; when reading, vectors and rotations go by the shape they find. A
 * text that is no colour or date, a list of the wrong length and an unknown enumeration value are
 * refused with a JsonError.
 */
#include "engine/fields/ValueCodecs.h"

#include "engine/core/Globals.h"
#include "engine/data/ColorNames.h"
#include "platform/time/Clock.h"

#include <fmt/format.h>

namespace {

constexpr std::array<std::string_view, 4> axes{"x", "y", "z", "w"};

void ReadValue(bool& value, const Json& json, Dialect) {
    value = json.AsBool();
}

void ReadValue(float& value, const Json& json, Dialect) {
    value = static_cast<float>(json.AsNumber());
}

void ReadValue(double& value, const Json& json, Dialect) {
    value = json.AsNumber();
}

void ReadValue(Json& value, const Json& json, Dialect) {
    value = json;
}

// Null stands for an empty text outside data files; in a data file it goes to AsText like anything
// else.
void ReadValue(std::string& value, const Json& json, Dialect dialect) {
    value = json.IsNull() && dialect != Dialect::Data ? "" : json.AsText();
}

template <glm::length_t size>
void ReadValue(glm::vec<size, float>& value, const Json& json, Dialect dialect) {
    // Checks the length of lists alone, before they are indexed: for a Vec3, [1, 2] is refused,
    // while the bare number 2 passes and gives (2, 2, 2).
    if (!json.IsNumber() && !json.IsObject() && json.Size() != size)
        throw JsonError(fmt::format("expected a list of {} numbers, found {:.40}", size, json.Write()));
    for (int i = 0; i < size; ++i)
        ReadValue(value[i],
                  json.IsNumber() ? json
                  : json.IsList() ? json.Items()[i]
                                  : json[axes[i]],
                  dialect);
}

void ReadValue(Quat& value, const Json& json, Dialect dialect) {
    if (json.IsObject()) {
        Vec4 parts;
        ReadValue(parts, json, dialect);
        // The constructor takes w first, while the JSON parts and Vec4 have it last.
        value = {parts.w, parts.x, parts.y, parts.z};
    } else if (json.IsList()) {
        // A bare number does not get here, although the vector overload would spread it over all
        // three angles.
        Vec3 angles;
        ReadValue(angles, json, dialect);
        value = Math::Euler(angles);
    } else {
        throw JsonError("expected a list of 3 angles");
    }
}

void ReadValue(Color& value, const Json& json, Dialect) {
    auto color = Color::Parse(json.AsText());
    // The names are asked second, so a name that also parses as a colour would not be looked up.
    if (!color)
        color = The<ColorNames>().Find(json.AsText());
    if (!color)
        throw JsonError("expected a colour such as \"#FFC83D\" or a name of ui/colors.json, found " +
                        json.Write());
    value = *color;
}

void ReadValue(DateTime& value, const Json& json, Dialect) {
    // WriteValue uses the same offset, so a time comes back unchanged as long as the offset of the
    // clock does.
    const auto time = DateTime::ParseIso(json.AsText(), The<Clock>().utcOffset);
    if (!time)
        throw JsonError("expected a date and time, found " + json.Write());
    value = *time;
}

// Serves the types that convert to Json by themselves; the overloads below are preferred for
// theirs.
template <class T> Json WriteValue(const T& value, Dialect) {
    return value;
}

template <glm::length_t size> Json WriteValue(const glm::vec<size, float>& value, Dialect dialect) {
    // A Vec2 of 1 and 2 becomes [1, 2] in data and {"x": 1, "y": 2} elsewhere. ReadValue takes
    // both in either dialect.
    auto json = dialect == Dialect::Data ? Json::List() : Json::Object();
    for (int i = 0; i < size; ++i)
        json.IsList() ? json.Append(value[i]) : json.Set(axes[i], value[i]);
    return json;
}

// The shape tells ReadValue what it has: a list holds angles, an object the four parts, which are
// kept without a detour over angles.
Json WriteValue(const Quat& value, Dialect dialect) {
    if (dialect == Dialect::Data)
        return WriteValue(Math::EulerAngles(value), dialect);
    return WriteValue(Vec4(value.x, value.y, value.z, value.w), dialect);
}

Json WriteValue(const Color& value, Dialect) {
    return value.ToText();
}

Json WriteValue(const DateTime& value, Dialect) {
    return value.ToIso(The<Clock>().utcOffset);
}

} // namespace

template <PlainValue T> void FieldCodec<T>::Read(T& value, const Json& json, FieldReader& reader) {
    ReadValue(value, json, reader.dialect);
}

template <PlainValue T> Json FieldCodec<T>::Write(const T& value, Dialect dialect) {
    return WriteValue(value, dialect);
}

// The bodies of Read and Write are in this source alone, so a type that joins PlainValue needs a
// line here, or its users do not link.
template struct FieldCodec<bool>;
template struct FieldCodec<float>;
template struct FieldCodec<double>;
template struct FieldCodec<std::string>;
template struct FieldCodec<Json>;
template struct FieldCodec<Vec2>;
template struct FieldCodec<Vec3>;
template struct FieldCodec<Vec4>;
template struct FieldCodec<Quat>;
template struct FieldCodec<Color>;
template struct FieldCodec<DateTime>;

// A text must be a known name and is not tried as a number. For a number the range is checked
// before it is narrowed: 4294967296 would otherwise become 0 and could pass for an added value. A
// null `isAdded` means that data adds none.
int ReadEnum(const EnumNames& names, const Json& json, bool (*isAdded)(int)) {
    if (json.IsText()) {
        if (const auto value = names.Value(json.AsText()))
            return *value;
    } else if (const auto number = json.AsInteger();
               names.Has(number) || (isAdded && std::in_range<int>(number) && isAdded(int(number)))) {
        return int(number);
    }
    throw JsonError(fmt::format("expected one of {}, found {}", names.All(), json.Write()));
}
