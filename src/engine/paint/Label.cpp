/*
 * Measures and paints text in the interface. Height, text area, fitting check, caret and painting
 * all ask Block for the laid-out text with limits from FitFor, so they agree on lines and scale. A
 * change of language or wording, and enabling, lead to Reflow.
 */
#include "engine/paint/Label.h"

#include "engine/data/ColorNames.h"
#include "engine/paint/painter/Painter.h"

REGISTER_COMPONENT(Label);

Label::Label() {
    color = Colors::paper;
}

void Label::Fields(FieldVisitor& v) {
    Paintable::Fields(v);
    v.All("align, wrap, leastFontSize", align, wrap, leastFontSize);
    WordingFields(v);
}

void Label::Awake() {
    Paintable::Awake();
    The<Localization>().onChanged.Add(*this, [this] { Reflow(); });
}

void Label::ShowPlainText(std::string shown) {
    // Rich goes off first, so that tags in the text stand as letters.
    SetRich(false);
    SetText(std::move(shown));
}

float Label::Rim() const {
    // Room for the outline on both sides together: 4 at a font size of 40.
    return outlined && !Text().empty() ? fontSize * 0.1f : 0;
}

float Label::WishedWidth() {
    return Shaped().Width() + Rim();
}

float Label::LeastWidth() {
    // From size 40 down to 34, a width of 200 shrinks to 170; a least size above the font size
    // does not enlarge it.
    return (wrap ? Shaped().WidestWord() : Shaped().Width()) * std::min(leastFontSize / fontSize, 1.f) +
           Rim();
}

float Label::HeightFor(float width) {
    return Block(FitFor({width, 0})).size.y;
}

TextFit Label::FitFor(Vec2 room) const {
    return {{room.x - Rim(), room.y}, leastFontSize / fontSize, wrap, SharesOf(align).Center().x};
}

Rect Label::TextArea() const {
    const Rect area = GetRect().Area();
    const Vec2 size = Block(FitFor(area.Size())).size, rim{Rim(), 0};
    // Half the rim goes before the text, and alignment shares out the rest: 200 - 4 - 96 = 100
    // puts centred text at 2 + 50.
    return Rect::At(area.min + rim / 2.f + (area.Size() - rim - size) * SharesOf(align).Center(), size);
}

bool Label::Fits() const {
    // A line is higher than its letters, so a single one may stand in a rectangle that is a little lower.
    const Vec2 room = GetRect().Size();
    const TextFit fit = FitFor(room);
    const TextBlock& block = Block(fit);
    // A word counts as cut only if it is too wide even at the least scale.
    const bool cutsWord =
        block.lines > 1 && Shaped().WidestWord() * std::min(fit.leastScale, 1.f) > fit.room.x + 1;
    return !cutsWord && block.size.x <= room.x + 1 &&
           block.size.y <= room.y + (block.lines > 1 ? 0.25f : 0.5f) * fontSize;
}

Rect Label::PlaceAfter(std::string_view beginning) const {
    const TextBlock& block = Block(FitFor(GetRect().Size()));
    // The size after shrinking, so that the beginning is measured as it is shown.
    const float size = block.glyphs.empty() ? fontSize : block.glyphs.front().style.size;
    const Rect area = TextArea();
    return Rect::Around(
        {area.min.x + ShapedText(RichText::Plain(beginning, size), evenDigits).Width(), area.Center().y},
        {0, size});
}

void Label::Paint(Painter& painter, const Brush& brush, const Rect& area) {
    // The colour is that of the letters: it tints neither their outline nor those that have one of their own.
    Brush plain = brush.Moved(TextArea().min);
    plain.tint = Color().WithAlpha(brush.tint.a);
    painter.Text(plain, Block(FitFor(area.Size())), {color.WithAlpha(1) * brush.textTint, outlined});
}
