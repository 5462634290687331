/*
 * Evaluates a curve between its keys and converts it from and to JSON. Reading checks the shape
 * and order of the keys, and Evaluate relies on that order to find the two keys around a time.
 */
#include "engine/tweens/Curve.h"

float Curve::Evaluate(float time) const {
    if (keys.empty())
        return 0;
    if (time >= keys.back().time)
        return keys.back().value;
    // Negated so that NaN ends here too and never reaches the search.
    if (!(time > keys.front().time))
        return keys.front().value;
    const Key* to = &keys[1];
    // Stops at the last key at the latest, as time lies before it. Keys of equal time are stepped
    // over, so the division below is never by zero.
    while (to->time <= time)
        ++to;
    const Key* from = to - 1;
    return from->value +
           (to->value - from->value) * to->easing((time - from->time) / (to->time - from->time));
}

const Json& Curve::ValueOf(const Json& key) {
    if (!key.IsList() || key.Size() < 2 || key.Size() > 3)
        throw JsonError("expected a key such as [0.5, 1] or [0.5, 1, \"quad-out\"], found " + key.Write());
    return key.Items()[1];
}

void Curve::ReadKey(const Json& key, float value, Easing easing, FieldReader& reader) {
    const auto time = static_cast<float>(key.Items()[0].AsNumber());
    // Equal times pass, which allows a jump. ValueOf must have checked the key's size before its
    // items are read here.
    if (!keys.empty() && time < End())
        throw JsonError("expected the keys in the order of time, found " + key.Write());
    if (key.Size() > 2)
        FieldCodec<Easing>::Read(easing, key.Items()[2], reader);
    keys.push_back({time, value, easing});
}

void FieldCodec<Curve>::Read(Curve& curve, const Json& json, FieldReader& reader) {
    curve = json.IsNumber() ? Curve::Constant(static_cast<float>(json.AsNumber())) : Curve();
    if (!json.IsNumber() && !json.IsList())
        throw JsonError("expected a number or a list of keys");
    for (const auto& key : json.Items())
        curve.ReadKey(key, static_cast<float>(Curve::ValueOf(key).AsNumber()), Ease::Linear, reader);
}

// A constant comes out as a list with a single key at time 0, not as a plain number.
Json FieldCodec<Curve>::Write(const Curve& curve, Dialect dialect) {
    auto keys = Json::List();
    for (const auto& key : curve.keys) {
        auto parts = Json::List();
        parts.Append(key.time);
        parts.Append(key.value);
        parts.Append(FieldCodec<Easing>::Write(key.easing, dialect));
        keys.Append(std::move(parts));
    }
    return keys;
}
