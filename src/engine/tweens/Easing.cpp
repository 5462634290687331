/*
 * Turns a share of time into a share of the way through a table of formulas, and reads and writes
 * easings as text. The table is indexed by the enum's value, so both must keep the same order.
 */
#include "engine/tweens/Easing.h"

#include "engine/fields/Fields.h"

#include <tweeny/easing.h>

namespace {

using Formula = float (*)(float time);

template <const auto& easing> float Run(float time) {
    return easing.run(time, 0.f, 1.f);
}

// The jump at the end comes from the call operator, which returns 1 from time 1 on without asking
// a formula.
float Stay(float) {
    return 0;
}

using E = tweeny::easing;

// clang-format off
constexpr std::array<Formula, static_cast<size_t>(Ease::BounceInOut) + 1> formulas{
    Run<E::linear>, Stay,
    Run<E::sinusoidalIn>, Run<E::sinusoidalOut>, Run<E::sinusoidalInOut>,
    Run<E::quadraticIn>, Run<E::quadraticOut>, Run<E::quadraticInOut>,
    Run<E::cubicIn>, Run<E::cubicOut>, Run<E::cubicInOut>,
    Run<E::exponentialIn>, Run<E::exponentialOut>, Run<E::exponentialInOut>,
    Run<E::backIn>, Run<E::backOut>, Run<E::backInOut>,
    Run<E::elasticIn>, Run<E::elasticOut>, Run<E::elasticInOut>,
    Run<E::bounceIn>, Run<E::bounceOut>, Run<E::bounceInOut>};
// clang-format on

bool GoesBack(Ease ease) {
    // Holds only while the three "back" easings stay next to each other in the enum.
    return ease >= Ease::BackIn && ease <= Ease::BackInOut;
}

} // namespace

float Easing::operator()(float time) const {
    if (time <= 0 || time >= 1)
        return time <= 0 ? 0 : 1;
    const auto index = static_cast<size_t>(ease);
    const float way = formulas[index](time);
    if (overshoot == usualOvershoot || !GoesBack(ease))
        return way;
    // Without its overshoot a "back" is the cubic of the same direction.
    constexpr size_t toCubic = static_cast<size_t>(Ease::BackIn) - static_cast<size_t>(Ease::CubicIn);
    // BackOut is 15 and the distance 6, which leads to CubicOut at 9. An overshoot of 0 gives the
    // pure cubic, the usual one the pure "back", and a larger one goes beyond it.
    return glm::mix(formulas[index - toCubic](time), way, overshoot / usualOvershoot);
}

void FieldCodec<Easing>::Read(Easing& easing, const Json& json, FieldReader& reader) {
    const auto& text = json.AsText();
    const size_t gap = text.find(' ');
    easing = {};
    FieldCodec<Ease>::Read(easing.ease, text.substr(0, gap), reader);
    if (gap == std::string::npos)
        return;
    if (!GoesBack(easing.ease))
        throw JsonError("only the \"back\" easings take an overshoot, found " + json.Write());
    // The text still begins with the gap, which JSON allows before a value.
    FieldCodec<float>::Read(easing.overshoot, Json::Parse(text.substr(gap)), reader);
}

Json FieldCodec<Easing>::Write(const Easing& easing, Dialect) {
    const auto name = EnumName(easing.ease);
    // The usual overshoot is left out, since reading starts from it anyway.
    return easing.overshoot == Easing::usualOvershoot ? name : name + " " + Json(easing.overshoot).Write();
}
