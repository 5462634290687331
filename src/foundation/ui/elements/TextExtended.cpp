/*
 * Fills a label from a pattern with either two numbers or a list of texts, and keeps in `written`
 * what it last put there. The label is looked up and the pattern localized at the first use, so
 * the methods that set something call `Text` first. After a change of language, comparing with
 * `written` tells whether the label is still this component's to rewrite.
 */
#include "foundation/ui/elements/TextExtended.h"

#include "engine/data/DataFolder.h"

COMPONENT(TextExtended, defaultText, localize)

void TextExtended::Check() const {
    if (localize && !The<Localization>().Has(defaultText))
        throw DataError("there is no text \"" + defaultText + "\"");
}

Ref<Wording> TextExtended::Text() {
    // `localize` is cleared only once a label is found, so the pattern is looked up as keys a
    // single time.
    if (!label && (label = GetNode().Get<Wording>()) && std::exchange(localize, false)) {
        keys = defaultText;
        written = defaultText = textOfKeys = The<Localization>().GetJoined(keys);
        label->SetText(written);
        FollowLanguage();
    }
    return label;
}

void TextExtended::AddValue(int arg, int arg2, bool) {
    // A repeated pair returns early and leaves the label untouched.
    if (numbers == glm::ivec2(arg, arg2) || !Text())
        return;
    numbers = {arg, arg2};
    label->SetText(written = Filled());
}

void TextExtended::Write(std::vector<std::string> next, bool asKeys) {
    if (!Text())
        return;
    values = std::move(next);
    valuesAreKeys = asKeys;
    // Without this, the last pair would hide the new texts in `Filled`.
    numbers.reset();
    label->SetText(written = Filled());
    if (asKeys)
        FollowLanguage();
}

std::string TextExtended::Filled() const {
    if (numbers)
        return Strings::Format(defaultText, numbers->x, numbers->y);
    std::vector<Strings::Value> shown;
    for (const auto& value : values)
        shown.emplace_back(valuesAreKeys ? Localized(value) : value);
    return Strings::FormatValues(defaultText, shown);
}

void TextExtended::FollowLanguage() {
    if (!std::exchange(followsLanguage, true))
        The<Localization>().onChanged.Add(*this, [this] { Translate(); });
}

// A pattern or a text that other code has put in since is left alone.
void TextExtended::Translate() {
    if (!keys.empty() && defaultText == textOfKeys)
        defaultText = textOfKeys = The<Localization>().GetJoined(keys);
    if (label && label->Text() == written)
        label->SetText(written = Filled());
}

void TextExtended::SetDefaultText(std::string pattern) {
    // Settles a pending localization first, which would otherwise overwrite the new pattern later.
    Text();
    defaultText = std::move(pattern);
    numbers.reset();
}

void TextExtended::Localize() {
    if (Text())
        label->SetText(Localized(label->Text()));
}
