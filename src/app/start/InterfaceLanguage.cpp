/*
 * Turns Ukrainian and Belarusian into Russian without consulting the list, keeps any other
 * language that the localization has, and falls back to English.
 */
#include "app/start/InterfaceLanguage.h"

#include "engine/core/Globals.h"
#include "engine/text/Localization.h"

#include <algorithm>

std::string InterfaceLanguage(const std::string& systemLanguage) {
    if (systemLanguage == "Ukrainian" || systemLanguage == "Belarusian")
        return "Russian";
    const auto spoken = The<Localization>().Languages();
    return std::ranges::count(spoken, systemLanguage) ? systemLanguage : Localization::english;
}
