#pragma once

#include "engine/fields/FieldVisitor.h"

// clang-format off
enum class Ease {
    Linear,
    Step, ///< Stays, and jumps at the end.
    SineIn, SineOut, SineInOut,
    QuadIn, QuadOut, QuadInOut,
    CubicIn, CubicOut, CubicInOut,
    ExpoIn, ExpoOut, ExpoInOut,
    BackIn, BackOut, BackInOut,
    ElasticIn, ElasticOut, ElasticInOut,
    BounceIn, BounceOut, BounceInOut
};
// clang-format on

/// How a motion speeds up and slows down. Data files write "quad-out" or, with an overshoot, "back-out 1.4".
struct Easing {
    static constexpr float usualOvershoot = 1.70158f;

    Ease ease;
    float overshoot; ///< Of the three that go back.

    Easing(Ease ease = Ease::Linear, float overshoot = usualOvershoot) : ease(ease), overshoot(overshoot) {}

    /// The share of the way after that share of the time; exactly 0 and 1 at the ends.
    float operator()(float time) const;
};

template <> struct FieldCodec<Easing> {
    static void Read(Easing& easing, const Json& json, FieldReader& reader);
    static Json Write(const Easing& easing, Dialect);
};
