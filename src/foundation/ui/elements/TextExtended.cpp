#include "foundation/ui/elements/TextExtended.h"

#include "engine/data/DataFolder.h"

COMPONENT(TextExtended, defaultText, localize)

void TextExtended::Check() const {
    if (localize && !The<Localization>().Has(defaultText))
        throw DataError("there is no text \"" + defaultText + "\"");
}

Ref<Wording> TextExtended::Text() {
    if (!label && (label = GetNode().Get<Wording>()) && std::exchange(localize, false)) {
        defaultText = The<Localization>().GetJoined(defaultText);
        label->SetText(defaultText);
    }
    return label;
}

void TextExtended::AddValue(int arg, int arg2, bool) {
    if (numbers == glm::ivec2(arg, arg2) || !Text())
        return;
    label->SetText(Strings::Format(defaultText, arg, arg2));
    numbers = {arg, arg2};
}

void TextExtended::Write(std::vector<std::string> values, bool asKeys) {
    if (!Text())
        return;
    std::vector<Strings::Value> shown;
    for (auto& value : values)
        shown.emplace_back(asKeys ? Localized(value) : std::move(value));
    label->SetText(Strings::FormatValues(defaultText, shown));
    numbers.reset();
}

void TextExtended::Localize() {
    if (Text())
        label->SetText(Localized(label->Text()));
}
