#pragma once

#include "engine/core/Color.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// What the tags around a letter ask for.
struct LetterStyle {
    float size = 0;
    std::optional<Color> color; ///< None: the label's own.
    bool bold = false;
    bool italic = false;
};

/// A text cut into runs of one style.
struct RichText {
    struct Run {
        std::u32string letters;
        LetterStyle style;
    };
    using ColorNames = std::function<std::optional<Color>(std::string_view)>;

    /// Takes every letter as it stands: for names and other text from outside.
    static RichText Plain(std::string_view text, float size);
    /// Reads `<size=30>`, `<size=80%>`, `<color=#9BF07C>`, `<color=name>`, `<b>`, `<i>` and their closing
    /// tags. Whatever else stands in angle brackets is text.
    static RichText Parse(std::string_view text, float size, const ColorNames& colorNames = {});
    /// What `Parse` shows as exactly this text: every "<" is written as the tag `<lt>`.
    static std::string Escape(std::string_view text);

    std::vector<Run> runs;
};
