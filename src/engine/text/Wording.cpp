/*
 * Keeps what a label says in stages, each redone only when its input has changed: key and values
 * become localized text, that becomes glyphs, and the glyphs become lines for a given room. The
 * setters change the input and call `OnWordingChanged`; the work itself waits until `Text`,
 * `Shaped` or `Block` is asked.
 */
#include "engine/text/Wording.h"

#include "engine/data/ColorNames.h"

namespace {

std::vector<Strings::Value> WithoutMarkup(std::vector<Strings::Value> values) {
    for (auto& value : values)
        if (auto* words = std::get_if<std::string>(&value))
            *words = RichText::Escape(*words);
    return values;
}

} // namespace

const std::string& Wording::Text() const {
    if (text.empty())
        return literal;
    auto& texts = The<Localization>();
    if (localizedKey != text || localizedLanguage != texts.Language()) {
        localizedKey = text;
        localizedLanguage = texts.Language();
        localizedMarkup = localized = texts.GetJoined(text);
        if (!values.empty()) {
            // Only the values are escaped, so tags in the translated text itself still work.
            localizedMarkup = Strings::FormatValues(localized, WithoutMarkup(values));
            localized = Strings::FormatValues(localized, values);
        }
    }
    return localized;
}

void Wording::SetText(std::string shown) {
    if (text.empty() && literal == shown)
        return;
    text.clear();
    literal = std::move(shown);
    OnWordingChanged();
}

void Wording::SetFontSize(float size) {
    fontSize = size;
    OnWordingChanged();
}

void Wording::SetOutlined(bool on) {
    if (std::exchange(outlined, on) != on)
        OnWordingChanged();
}

void Wording::SetRich(bool on) {
    if (std::exchange(rich, on) != on)
        OnWordingChanged();
}

void Wording::SetKeyAndValues(std::string key, std::vector<Strings::Value> next) {
    text = std::move(key);
    values = std::move(next);
    literal.clear();
    // The same key may come with new values, which the comparison in `Text` does not look at. An
    // empty key forces it to format again.
    localizedKey.clear();
    OnWordingChanged();
}

void Wording::WordingFields(FieldVisitor& v) {
    v.All("text, literal, fontSize, outlined, rich, evenDigits", text, literal, fontSize, outlined, rich,
          evenDigits);
    if (v.reading)
        OnWordingChanged();
}

const ShapedText& Wording::Shaped() const {
    const std::string& plain = Text();
    // `Text` has to run first, since it brings `localizedMarkup` up to date.
    const std::string& shown = rich && !text.empty() ? localizedMarkup : plain;
    if (shaping.size == fontSize && shaping.rich == rich && shaping.evenDigits == evenDigits &&
        shaping.text == shown)
        return shaped;
    shaping = {shown, fontSize, rich, evenDigits};
    const auto colorNames = [](std::string_view name) { return The<ColorNames>().Find(name); };
    shaped = ShapedText(
        rich ? RichText::Parse(shown, fontSize, colorNames) : RichText::Plain(shown, fontSize), evenDigits);
    // These lines were set from the old glyphs.
    blocks = {};
    return shaped;
}

const TextBlock& Wording::Block(const TextFit& fit) const {
    // Comes before the search, because it may empty the blocks.
    const ShapedText& glyphs = Shaped();
    for (const auto& block : blocks)
        if (block && block->first == fit)
            return block->second;
    // The older block is dropped. A reference handed out earlier for the first slot no longer
    // holds its block after this.
    blocks[1] = std::move(blocks[0]);
    return blocks[0].emplace(fit, glyphs.Set(fit)).second;
}
