/*
 * Builds tweens that write to a label or picture through a setter. Each tween is given its target
 * as owner, and the setters hold that target by reference, so they depend on the tween ending with
 * it. The number versions share Count, and the colour versions all end in the one that chains two
 * halves.
 */
#include "foundation/spare/ui/ExtensioElemetsUI.h"

namespace ExtensioElemetsUI {

namespace {

// Equal numbers need no tween: the value is written before the call returns and the answer is an
// empty Tween.
Tween Count(const Tracked& owner, int from, int to, float seconds, const Tween::Setter<int>& write) {
    if (from != to)
        return Tween::Value(owner, from, to, seconds, write);
    write(to);
    return {};
}

} // namespace

Tween LerpNumberChange(Label& text, int fromNumber, int toNumber, float timeLerpNumber, std::string format) {
    // `format` is captured as a copy because the setter runs after this call has returned. With
    // "+{0}" the number 5 is shown as "+5".
    return Count(text, fromNumber, toNumber, timeLerpNumber,
                 [&text, format](int number) { text.SetText(Strings::Format(format, number)); });
}

Tween LerpNumberChange(TextExtended& text, int fromNumber, int toNumber, float timeLerpNumber) {
    return Count(text, fromNumber, toNumber, timeLerpNumber, [&text](int number) { text.AddValue(number); });
}

// With 0.6 seconds each half takes 0.3. `half` may capture by reference since it is used up before
// the return; the setter inside it keeps just the target.
Tween LerpColorFlick(Graphic& text, Color fromColor, Color toColor, float timeLerpNumber) {
    const auto half = [&](Color from, Color to) {
        return Tween::Value(text, from, to, timeLerpNumber / 2, [&text](Color color) { text.color = color; });
    };
    return Tween::Sequence(text).Append(half(fromColor, toColor)).Append(half(toColor, fromColor));
}

Tween LerpColorFlick(TextExtended& text, Color fromColor, Color toColor, float timeLerpNumber) {
    return LerpColorFlick(*text.Text().As<Graphic>(), fromColor, toColor, timeLerpNumber);
}

// The colour to return to is read at the call. A flick begun in the middle of another therefore
// comes back to the colour in between.
Tween LerpColorFlick(Graphic& image, Color toColor, float timeLerpNumber) {
    return LerpColorFlick(image, image.color, toColor, timeLerpNumber);
}

// Starts from the width that the picture has at the call, not from zero.
Tween LerpProgress(Graphic& image, float lenghtX, float timeLerpNumber) {
    return Tween::Value(image, image.GetRect().Size().x, lenghtX, timeLerpNumber,
                        [&image](float width) { image.GetRect().SetWidth(width); });
}

} // namespace ExtensioElemetsUI

void TextAdvence::AddTween(const Tween& tween, bool addToSeq) const {
    // Play is called on a tween that stands alone; an appended one is left to its sequence, which
    // belongs to the label.
    if (addToSeq)
        Tween::Sequence(*Make).Append(tween);
    else
        tween.Play();
}
