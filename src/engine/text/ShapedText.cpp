/*
 * Shapes text into glyphs and sets them in lines within a given room. The constructor notes for
 * each glyph whether a line may start there, and measures the text unwrapped and its widest word.
 * Set takes a scale from ScaleFor, breaks the lines, evens them out if they are centred and places
 * the inked glyphs. Glyphs keep their unscaled lengths, so lines are broken against the room
 * divided by the scale.
 */
#include "engine/text/ShapedText.h"

#include <algorithm>
#include <limits>

namespace {

constexpr float lineHeight = 1.12f;
constexpr float letterSpacing = 0.01f;
constexpr float unlimited = std::numeric_limits<float>::infinity();
/// Text that is given exactly the width it asked for must not wrap over a rounding error.
constexpr float slack = 0.05f;

// Wider than its name: kana, East Asian punctuation and full-width forms lie in these ranges too.
bool IsIdeograph(char32_t letter) {
    return (letter >= 0x3000 && letter <= 0x9FFF) || (letter >= 0xFF00 && letter <= 0xFFEF);
}

bool IsHiragana(char32_t letter) {
    return letter >= 0x3041 && letter <= 0x309F;
}

} // namespace

// Chinese and Japanese set no spaces. A Japanese phrase ends in hiragana or with a mark, and a line ends well
// behind it; behind any other sign it only ends in need.
ShapedText::Start ShapedText::StartBetween(char32_t before, char32_t after) {
    // The space is among them, so spaces stay at the end of a line and never open the next.
    constexpr std::u32string_view neverFirst =
        U" !?:;,.)%、。，．！？：；）」』】％…・ー々ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ";
    constexpr std::u32string_view neverLast = U"(（「『【";
    constexpr std::u32string_view marks = U"!?:;,.)、。，．！？：；）」』】…・";
    constexpr std::u32string_view honorifics = U"おご";
    const auto isOneOf = [](std::u32string_view letters, char32_t letter) {
        return letters.find(letter) != letters.npos;
    };
    // Without this, "お" before a kanji would pass for the end of a phrase, being hiragana followed
    // by something else.
    const bool opensWord = isOneOf(honorifics, before) && !IsHiragana(after);
    if (opensWord || isOneOf(neverFirst, after) || isOneOf(neverLast, before))
        return Start::Never;
    // A hyphen lets a line end before a letter, but not before a digit, which keeps "-5" whole.
    if (before == ' ' || (before == '-' && after > '9'))
        return Start::Willing;
    if (!IsIdeograph(before) && !IsIdeograph(after))
        return Start::Never;
    const bool endsPhrase = IsHiragana(before) && !IsHiragana(after);
    return endsPhrase || isOneOf(marks, before) ? Start::Willing : Start::Unwilling;
}

ShapedText::ShapedText(const RichText& text, bool evenDigits) {
    // Carried from run to run, so that a change of style inside a word does not allow a break
    // there.
    char32_t previous = 0;
    for (const auto& run : text.runs)
        Add(run, evenDigits, previous);
    for (const Line& line : Break(unlimited))
        width = std::max(width, line.width);

    float word = 0;
    for (const Glyph& glyph : glyphs) {
        // Unwilling starts do not end a word here, so a Japanese phrase counts as one word and is
        // kept whole where the room allows.
        if (glyph.start == Start::Willing || glyph.kind != Kind::Ink)
            word = 0;
        if (glyph.kind == Kind::Ink)
            widestWord = std::max(widestWord, word += glyph.advance);
    }
}

void ShapedText::Add(const RichText::Run& run, bool evenDigits, char32_t& previous) {
    for (Fonts::ShapedGlyph shaped : Fonts::Shape(run.letters)) {
        const char32_t letter = run.letters[shaped.letter];
        if (letter == '\r')
            continue;
        // Every digit gets the advance of "0" and is centred in it: if "0" took 0.6 em and "1"
        // 0.4, the "1" would move by 0.1.
        if (evenDigits && letter >= '0' && letter <= '9') {
            shaped.advance = Fonts::GlyphOf('0').advance;
            shaped.offset.x = (shaped.advance - Fonts::GlyphOf(letter).advance) / 2;
        }
        const Kind kind = letter == '\n' ? Kind::NewLine : letter <= ' ' ? Kind::Space : Kind::Ink;
        const float advance = shaped.advance > 0 ? shaped.advance + letterSpacing : 0;
        glyphs.push_back({shaped.id, kind, StartBetween(previous, letter), advance * run.style.size,
                          shaped.offset * run.style.size, run.style});
        previous = letter;
    }
}

size_t ShapedText::EndOfLine(size_t from, float limit) const {
    size_t lastWilling = from, lastUnwilling = from;
    float pen = 0;
    for (size_t i = from; i < glyphs.size(); ++i) {
        const Glyph& glyph = glyphs[i];
        // The new line belongs to the line it ends, which gives even an empty line a glyph to take
        // its size from.
        if (glyph.kind == Kind::NewLine)
            return i + 1;
        if (glyph.start == Start::Willing)
            lastWilling = i;
        else if (glyph.start == Start::Unwilling)
            lastUnwilling = i;
        pen += glyph.advance;
        // Only ink can overflow, so spaces may hang over the edge. With advances of 1 and a limit
        // of 4, "ab cd" overflows at "d" and goes back to "c". A word without any start is cut at
        // i, and i > from leaves each line at least one glyph, without which Break would never
        // end.
        if (glyph.kind == Kind::Ink && pen > limit + slack && i > from)
            return lastWilling > from ? lastWilling : lastUnwilling > from ? lastUnwilling : i;
    }
    return glyphs.size();
}

std::vector<ShapedText::Line> ShapedText::Break(float limit) const {
    std::vector<Line> lines;
    for (size_t from = 0; from < glyphs.size(); from = lines.back().to) {
        Line line{from, EndOfLine(from, limit), 0, 0};
        // Spaces count at the very end, where somebody may be typing, but not where a line was broken.
        const bool last = line.to == glyphs.size() && limit == unlimited;
        float pen = 0;
        for (size_t i = line.from; i < line.to; ++i) {
            pen += glyphs[i].advance;
            if (glyphs[i].kind == Kind::Ink || (last && glyphs[i].kind == Kind::Space))
                line.width = pen;
            line.size = std::max(line.size, glyphs[i].style.size);
        }
        lines.push_back(line);
    }
    return lines;
}

float ShapedText::ScaleFor(const TextFit& fit) const {
    const float least = std::min(fit.leastScale, 1.f);
    const float whole = fit.wrapFirst ? widestWord : width;
    if (fit.room.x <= 0 || whole <= 0)
        return 1;
    // In a room of 100, a width of 125 asks for 0.8; if the least scale is 0.9, it stays at 0.9
    // and the text wraps.
    float scale = whole <= fit.room.x + slack / 2 ? 1 : std::max(fit.room.x / whole, least);
    // Shrinking helps twice: lines get lower, and the unscaled room gets wider, 125 for 100 at
    // 0.8. At the least scale the loop ends even if the text is still too high.
    for (; fit.room.y > 0 && scale > least; scale = std::max(scale - 0.04f, least)) {
        const auto lines = Break(fit.room.x / scale);
        float height = 0;
        for (const Line& line : lines)
            height += line.size * lineHeight * scale;
        if (lines.size() == 1 || height <= fit.room.y + slack)
            break;
    }
    return scale;
}

TextBlock ShapedText::Set(const TextFit& fit) const {
    const float scale = ScaleFor(fit);
    auto lines = Break(fit.room.x > 0 ? fit.room.x / scale : unlimited);
    // Centred lines are made as even as their words allow, so that no last word stands alone.
    while (fit.align == 0.5f && lines.size() > 1) {
        // EndOfLine tolerates one slack, so two are taken off: a widest line of 100 gets a limit
        // of 99.9, fits only up to 99.95 and has to break elsewhere. Each pass thus narrows the
        // text, until a word would be cut or another line needed.
        const float narrower = std::ranges::max(lines, {}, &Line::width).width - 2 * slack;
        if (narrower <= widestWord)
            break;
        auto evener = Break(narrower);
        if (evener.size() > lines.size())
            break;
        lines = std::move(evener);
    }
    TextBlock block{.lines = int(lines.size())};
    block.glyphs.reserve(glyphs.size());
    // The full width has to be known before the first glyph is placed, since fit.align shares out
    // what each line leaves of it.
    for (const Line& line : lines)
        block.size.x = std::max(block.size.x, line.width * scale);

    for (const Line& line : lines) {
        const float height = line.size * scale * lineHeight;
        // The baseline that centres capitals in the line: with a height of 112 and capitals of 70
        // it lies at 91, leaving 21 above and below.
        Vec2 pen{(block.size.x - line.width * scale) * fit.align,
                 block.size.y + (height + Fonts::CapHeight() * line.size * scale) / 2};
        for (size_t i = line.from; i < line.to; ++i) {
            const Glyph& glyph = glyphs[i];
            if (glyph.kind == Kind::Ink) {
                block.glyphs.push_back({glyph.id, pen + glyph.offset * scale, glyph.style});
                block.glyphs.back().style.size *= scale;
            }
            pen.x += glyph.advance * scale;
        }
        block.size.y += height;
    }
    return block;
}
