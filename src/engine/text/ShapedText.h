#pragma once

#include "engine/text/Fonts.h"
#include "engine/text/RichText.h"

#include <vector>

/// Text set in lines, ready to be drawn. Places count from its upper left corner, y down.
struct TextBlock {
    struct Glyph {
        GlyphId id = 0;
        Vec2 pen{0}; ///< On the base line.
        LetterStyle style;
    };

    std::vector<Glyph> glyphs;
    Vec2 size{0};
    int lines = 0;
};

/// How text comes to terms with too little room.
struct TextFit {
    Vec2 room{0};           ///< 0 on an axis: no limit.
    float leastScale = 1;   ///< How far it may shrink.
    bool wrapFirst = false; ///< Running text wraps at its full size; a caption shrinks before it wraps.
    float align = 0.5f;     ///< Where shorter lines stand: 0 left, 1 right.

    bool operator==(const TextFit&) const = default;
};

/// A text turned into glyphs once, which can then be set in lines of any width.
class ShapedText {
public:
    ShapedText() = default;
    /// With `evenDigits` every digit stands in a cell as wide as "0", so that a changing number does not
    /// jitter.
    explicit ShapedText(const RichText& text, bool evenDigits = false);

    /// Of the widest line, if lines end only where the text says so.
    float Width() const { return width; }
    /// Of the widest piece that would rather not be broken.
    float WidestWord() const { return widestWord; }
    TextBlock Set(const TextFit& fit) const;

private:
    enum class Kind : uint8_t { Ink, Space, NewLine };
    /// Whether a line may start with a letter: never, where the line would otherwise be too long, or gladly.
    enum class Start : uint8_t { Never, Unwilling, Willing };
    struct Glyph {
        GlyphId id;
        Kind kind;
        Start start;
        float advance;
        Vec2 offset;
        LetterStyle style;
    };
    struct Line {
        size_t from, to;
        float width, size;
    };

    static Start StartBetween(char32_t before, char32_t after);
    void Add(const RichText::Run& run, bool evenDigits, char32_t& previous);
    size_t EndOfLine(size_t from, float limit) const;
    std::vector<Line> Break(float limit) const;
    float ScaleFor(const TextFit& fit) const;

    std::vector<Glyph> glyphs;
    float width = 0;
    float widestWord = 0;
};
