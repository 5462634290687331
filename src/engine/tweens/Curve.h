#pragma once

#include "engine/tweens/Easing.h"

/// A number that changes with time, through keys. Data files write one number for a constant, or keys of
/// time, value and the easing of the way there: `[[0, 0], [0.5, 1, "quad-out"], [1, 0, "quad-in"]]`.
struct Curve {
    struct Key {
        float time = 0;
        float value = 0;
        Easing easing;
    };

    std::vector<Key> keys; ///< In the order of time.

    Curve() = default;
    Curve(std::initializer_list<Key> keys) : keys(keys) {}
    static Curve Constant(float value) { return {{0, value}}; }

    /// Before the first key and after the last it keeps their values; without keys it is 0.
    float Evaluate(float time) const;
    /// The time of the last key.
    float End() const { return keys.empty() ? 0 : keys.back().time; }
    /// Reads time and easing of a key as data files write it and appends it. Throws `JsonError`.
    void ReadKey(const Json& key, float value, Easing unlessNamed, FieldReader& reader);
    /// The value of such a key.
    static const Json& ValueOf(const Json& key);
};

template <> struct FieldCodec<Curve> {
    static void Read(Curve& curve, const Json& json, FieldReader& reader);
    static Json Write(const Curve& curve, Dialect dialect);
};
