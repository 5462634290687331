/*
 * Cuts tagged text into runs of one style. Parse goes from one "<" to the next and offers what
 * stands before the following ">" to OpenTags, which keeps a stack for each kind of tag. A tag
 * that it takes ends the run before it, and one that it refuses stays in the text as letters.
 */
#include "engine/text/RichText.h"

#include "engine/core/Strings.h"
#include "platform/Utf8.h"

#include <charconv>

namespace {

constexpr float largestSize = 500;
constexpr std::string_view escapedBracket = "<lt>";

/// Each kind of tag nests by itself, so that tags which close in the wrong order still do what was meant.
class OpenTags {
public:
    OpenTags(float size, const RichText::ColorNames& colorNames) : sizes{size}, colorNames(colorNames) {}

    LetterStyle Style() const { return {sizes.back(), colors.back(), bold.back() != 0, italic.back() != 0}; }

    /// False for what is no tag.
    bool Take(std::string_view tag) {
        if (tag.starts_with("size="))
            return OpenSize(tag.substr(5));
        if (tag.starts_with("color="))
            return OpenColor(tag.substr(6));
        if (tag == "b" || tag == "i")
            (tag == "b" ? bold : italic).push_back(true);
        else if (tag == "/b" || tag == "/i")
            Close(tag == "/b" ? bold : italic);
        else if (tag == "/size")
            Close(sizes);
        else if (tag == "/color")
            Close(colors);
        else
            return false;
        return true;
    }

private:
    static void Close(auto& stack) {
        // The lowest element is the style outside all tags. It must stay, since Style reads the
        // back of each stack, so a surplus closing tag does nothing.
        if (stack.size() > 1)
            stack.pop_back();
    }

    bool OpenSize(std::string_view value) {
        const bool share = value.ends_with('%');
        value.remove_suffix(share);
        float size = 0;
        const char* end = value.data() + value.size();
        // The number must fill the whole value, which refuses "30px". An empty value passes that
        // test but leaves size at 0, and the negated comparison refuses this along with negative
        // numbers and NaN.
        if (std::from_chars(value.data(), end, size).ptr != end || !(size > 0))
            return false;
        // A share refers to the size given to Parse, not to the enclosing tag: with 20, "80%" is
        // 16 even inside "<size=30>".
        sizes.push_back(std::min(share ? sizes.front() * size / 100 : size, largestSize));
        return true;
    }

    bool OpenColor(std::string_view value) {
        auto color = Color::Parse(value);
        if (!color && colorNames)
            color = colorNames(value);
        if (color)
            colors.push_back(color);
        return color.has_value();
    }

    std::vector<float> sizes;
    std::vector<std::optional<Color>> colors{std::nullopt};
    std::vector<char> bold{false}, italic{false};
    const RichText::ColorNames& colorNames;
};

} // namespace

RichText RichText::Plain(std::string_view text, float size) {
    return {{{Utf8::Decode(text), {size}}}};
}

std::string RichText::Escape(std::string_view text) {
    return Strings::Replace(text, "<", escapedBracket);
}

RichText RichText::Parse(std::string_view text, float size, const ColorNames& colorNames) {
    RichText rich;
    OpenTags tags(size, colorNames);
    size_t runStart = 0;
    const auto endRun = [&](size_t end, const LetterStyle& style) {
        if (end > runStart)
            rich.runs.push_back({Utf8::Decode(text.substr(runStart, end - runStart)), style});
    };
    for (size_t open = text.find('<'); open != text.npos; open = text.find('<', open + 1)) {
        const size_t close = text.find('>', open);
        // Taken before Take changes the stacks, because the letters up to the tag still have the
        // old style.
        const LetterStyle before = tags.Style();
        if (text.substr(open).starts_with(escapedBracket)) {
            // The run keeps the "<" of the tag as its last letter and skips the rest, so "a<lt>b"
            // becomes "a<" and "b".
            endRun(open + 1, before);
            runStart = close + 1;
            continue;
        }
        // The search resumes right behind the refused "<", not behind its ">", so in "<3 <b>" the
        // second bracket still opens a tag.
        if (close == text.npos || !tags.Take(text.substr(open + 1, close - open - 1)))
            continue;
        endRun(open, before);
        runStart = close + 1;
    }
    endRun(text.size(), tags.Style());
    return rich;
}
