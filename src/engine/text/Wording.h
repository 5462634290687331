#pragma once

#include "engine/core/Strings.h"
#include "engine/fields/NameIn.h"
#include "engine/text/Localization.h"
#include "engine/text/ShapedText.h"

/// What a label says and in which type, whether it stands in the interface or in the world.
class Wording {
public:
    virtual ~Wording() = default;

    /// What is shown, with its tags.
    const std::string& Text() const;
    /// Shows this instead of the text of a key.
    void SetText(std::string shown);
    /// Shows the text of the key, its places "{0}", "{1}" … filled with the values. Tags in a value are
    /// shown, not obeyed.
    template <class... A> void SetKey(std::string key, const A&... arguments) {
        SetKeyAndValues(std::move(key), {Strings::Value(arguments)...});
    }
    float FontSize() const { return fontSize; }
    void SetFontSize(float size);
    void SetRich(bool on);
    void SetOutlined(bool on);

protected:
    /// The key of a text, or several joined by "^". The label follows a change of language.
    NameIn<Localization> text;
    /// Shown as it stands while there is no key.
    std::string literal;
    float fontSize = 42;
    bool outlined = false;
    /// Off for names and other text from outside: tags are then shown, not obeyed.
    bool rich = true;
    /// For clocks and counters: all digits are equally wide.
    bool evenDigits = false;

    virtual void OnWordingChanged() {}
    void WordingFields(FieldVisitor& v);
    const ShapedText& Shaped() const;
    /// Kept until the text or the room changes.
    const TextBlock& Block(const TextFit& fit) const;

private:
    struct Shaping {
        std::string text;
        float size = 0;
        bool rich = false, evenDigits = false;
    };

    void SetKeyAndValues(std::string key, std::vector<Strings::Value> next);

    std::vector<Strings::Value> values;
    mutable std::string localizedKey, localizedLanguage, localized;
    /// The same as `localized`, with the values escaped.
    mutable std::string localizedMarkup;
    mutable Shaping shaping;
    mutable ShapedText shaped;
    /// Two, because a label is measured with one room and painted with another.
    mutable std::array<std::optional<std::pair<TextFit, TextBlock>>, 2> blocks;
};
