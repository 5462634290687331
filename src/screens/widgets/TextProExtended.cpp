/*
 * Replaces the keys in a label's pattern by their text.
 */
#include "screens/widgets/TextProExtended.h"

#include "engine/text/Localization.h"

REGISTER_COMPONENT(TextProUIExtended);

void TextProUIExtended::Localize() {
    if (!Text())
        return;
    SetDefaultText(The<Localization>().GetJoined(defaultText));
    // The pattern is shown unfilled, so a "{0}" in it stays visible until the next AddValue.
    Text()->SetText(defaultText);
}
