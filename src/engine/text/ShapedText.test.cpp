/*
 * Checks the way of a text from bytes to lines: decoding, tags, shaping, and how `Set` shrinks and
 * wraps it. The helper parses at size 50 and shapes once; the tests then set the result in
 * different rooms, so the expected sizes follow from that 50. Several expected widths are taken
 * from another shaped text instead of a number, so they follow the font.
 */
#include "engine/text/ShapedText.h"

#include "platform/Utf8.h"

#include <doctest/doctest.h>

namespace {

ShapedText Shaped(std::string_view text, bool evenDigits = false) {
    return ShapedText(RichText::Parse(text, 50), evenDigits);
}

std::u32string LettersOf(const RichText& text) {
    std::u32string letters;
    for (const auto& run : text.runs)
        letters += run.letters;
    return letters;
}

} // namespace

TEST_CASE("broken UTF-8 costs only the broken bytes") {
    CHECK(Utf8::Decode("aж→𝄞") == U"aж→𝄞");
    // 0x80 cannot lead, so it alone is replaced. 0xD0 asks for one more byte but meets "z", which
    // survives. 0xE2 asks for two and finds one, so it and the 0x86 after it are replaced one by
    // one.
    CHECK(Utf8::Decode("a\x80z\xD0z\xE2\x86") == U"a\uFFFDz\uFFFDz\uFFFD\uFFFD");
}

TEST_CASE("tags style the letters between them, and nest") {
    const auto names = [](std::string_view name) {
        return name == "lime" ? std::optional(Color::Hex(0x00FF00)) : std::nullopt;
    };
    // The percentage counts from the base size: 50% of 40 gives 20, where the enclosing 30 would
    // give 15. The closing tags come in another order than strict nesting would ask, and each
    // still ends its own style.
    const auto text =
        RichText::Parse("a<size=30>b<color=lime><size=50%><b>c</size>d</color></b></size>e", 40, names);
    REQUIRE(LettersOf(text) == U"abcde");
    const float sizes[] = {40, 30, 20, 30, 40};
    for (size_t i = 0; i < 5; ++i) {
        const bool inner = i == 2 || i == 3;
        CHECK(text.runs[i].style.size == sizes[i]);
        CHECK(text.runs[i].style.color.has_value() == inner);
        CHECK(text.runs[i].style.bold == inner);
    }
}

TEST_CASE("what is no tag stays text, and plain text has no tags") {
    for (const char* text :
         {"1 < 2 > 0", "<size=big>", "<size=>", "<size=-3>", "<color=nothing>", "<b", "<>"})
        CHECK(LettersOf(RichText::Parse(text, 40)) == Utf8::Decode(text));
    // Closing tags without an open partner vanish, unlike the malformed tags above, which stay as
    // letters.
    CHECK(LettersOf(RichText::Parse("a < <b>b</b></b></size>", 40)) == U"a < b");
    CHECK(LettersOf(RichText::Plain("<b>Oak</b>", 40)) == U"<b>Oak</b>");
}

TEST_CASE("every language of the game finds its glyphs") {
    for (const auto& glyph : Fonts::Shape(U"Añßłğ Хлеб ×→★ 勝利です 승리 \uF493")) {
        CAPTURE(glyph.letter);
        // Glyph 0 of a font is the one drawn for a missing letter, so the low sixteen bits must
        // not be zero.
        CHECK((glyph.id & 0xFFFF) != 0);
    }
}

TEST_CASE("even digits keep a clock as wide as it was") {
    CHECK(Shaped("1:11").Width() < Shaped("0:00").Width() - 10);
    CHECK(Shaped("1:11", true).Width() == doctest::Approx(Shaped("0:47", true).Width()));
}

TEST_CASE("a caption shrinks before it wraps, running text wraps first") {
    const auto text = Shaped("Not enough gold");
    const auto set = [&](float share, bool wrapFirst) {
        const auto block =
            text.Set({.room = {text.Width() * share, 0}, .leastScale = 0.7f, .wrapFirst = wrapFirst});
        // The slack of 0.1 allows for rounding in the scaled widths.
        CHECK(block.size.x <= text.Width() * share + 0.1f);
        return std::pair(block.lines, Math::RoundToInt(block.glyphs[0].style.size));
    };
    CHECK(set(1, false) == std::pair(1, 50));
    CHECK(set(0.8f, false) == std::pair(1, 40));
    // Fitting one line would take a scale of 0.6, below the least of 0.7. The caption therefore
    // stops at 50 * 0.7 = 35 and wraps as well.
    CHECK(set(0.6f, false) == std::pair(2, 35));
    CHECK(set(0.8f, true) == std::pair(2, 50));

    // One long word, and each share is above the least scale of 0.2, so shrinking alone must do. A
    // scale that came out a trace too large would split the word.
    const auto name = Shaped("WWWWWWWWWWWWWWWWWWWW");
    for (const float share : {0.3f, 0.45f, 0.7f, 0.95f})
        CHECK(name.Set({.room = {name.Width() * share, 0}, .leastScale = 0.2f}).lines == 1);
}

TEST_CASE("centred lines are even, and lines that start at the left are full") {
    const auto text = Shaped("oak oak oak oak oak oak");
    // Five of the six words fit, with 5 to spare. Filling the lines would give five and one; the
    // centred text is expected to give three and three.
    const Vec2 room{Shaped("oak oak oak oak oak").Width() + 5, 0};
    const auto centred = text.Set({.room = room, .wrapFirst = true});
    CHECK(centred.lines == 2);
    CHECK(centred.size.x == doctest::Approx(Shaped("oak oak oak").Width()));
    CHECK(text.Set({.room = room, .wrapFirst = true, .align = 0}).size.x == doctest::Approx(room.x - 5));
}

TEST_CASE("running text shrinks where its lines would not fit the height") {
    const auto text = Shaped("We save your progress and choose offers that fit you.");
    TextFit fit{.room = {600, 0}, .leastScale = 0.5f, .wrapFirst = true};
    // Makes sure that the height limit set next has something to do.
    REQUIRE(text.Set(fit).size.y > 120);
    fit.room.y = 120;
    CHECK(text.Set(fit).size.y <= 120);
}

TEST_CASE("lines end at line feeds, between ideographs, and inside a word that is too long") {
    CHECK(Shaped("").Set({}).lines == 0);
    // The carriage return adds no line of its own, while the empty line between the two feeds
    // counts.
    CHECK(Shaped("a\r\n\nb").Set({}).lines == 3);
    // No letter fits into a width of 1, yet each line still takes one, so breaking comes to an
    // end.
    CHECK(Shaped("abc").Set({.room = {1, 0}}).lines == 3);

    // At size 50, four letters fit into 210 and the full stop would be the fifth. It has to take
    // the letter before it along to the second line.
    const auto japanese = Shaped("勝利です。").Set({.room = {210, 0}});
    REQUIRE(japanese.lines == 2);
    CHECK_MESSAGE(japanese.glyphs[3].pen.y == japanese.glyphs[4].pen.y, "a full stop never starts a line");
}

TEST_CASE("a Japanese line ends with a phrase, and within one only where it has to") {
    const struct {
        std::string text;
        float room; ///< In letters.
        std::string lines;
    } cases[] = {
        {"軍団が仲間になりたがっています。タップしよう。", 17,
         "軍団が仲間になりたがっています。/タップしよう。"},
        {"大工を待つか、ゴールドですぐ完成させよう。", 8, "大工を待つか、/ゴールドですぐ/完成させよう。"},
        {"村のお金を", 3, "村の/お金を"},
        {"体力が50%ちょっと", 7, "体力が/50%ちょっと"},
    };
    for (const auto& each : cases) {
        const auto letters = Utf8::Decode(each.text);
        // 51 for each letter of size 50 leaves a little room, so that a count of letters in the
        // table does not fail by rounding.
        const auto block = Shaped(each.text).Set({.room = {each.room * 51, 0}});
        // The loop below uses one index for glyphs and letters, which holds only while shaping
        // yields one glyph for each letter.
        REQUIRE(block.glyphs.size() == letters.size());
        std::string lines;
        size_t byte = 0;
        for (size_t i = 0; i < letters.size(); ++i) {
            if (i > 0 && block.glyphs[i].pen.y > block.glyphs[i - 1].pen.y)
                lines += '/';
            const size_t length = Utf8::LetterLength(each.text.substr(byte));
            // `exchange` moves `byte` past the letter but hands over its old value as the start of
            // the piece.
            lines += each.text.substr(std::exchange(byte, byte + length), length);
        }
        CHECK(lines == each.lines);
    }
}
