#pragma once

#include "engine/paint/Label.h"
#include "engine/tweens/Tween.h"
#include "foundation/ui/elements/TextExtended.h"

/// Tweens for labels and pictures; each ends with what it moves.
namespace ExtensioElemetsUI {

/// Counts through a pattern such as "+{0}". Equal numbers are written at once.
Tween LerpNumberChange(Label& text, int fromNumber, int toNumber, float timeLerpNumber, std::string format);
Tween LerpNumberChange(TextExtended& text, int fromNumber, int toNumber, float timeLerpNumber);

/// There in half the time, and back in the other half.
Tween LerpColorFlick(Graphic& text, Color fromColor, Color toColor, float timeLerpNumber);
Tween LerpColorFlick(TextExtended& text, Color fromColor, Color toColor, float timeLerpNumber);
Tween LerpColorFlick(Graphic& image, Color toColor, float timeLerpNumber);

/// Changes the width.
Tween LerpProgress(Graphic& image, float lenghtX, float timeLerpNumber);

} // namespace ExtensioElemetsUI

/// A label that tweens are played on.
struct TextAdvence {
    Ref<TextExtended> Make;

    Ref<Wording> BaseText() const { return Make->Text(); }
    void AddTween(const Tween& tween, bool addToSeq) const;
};
