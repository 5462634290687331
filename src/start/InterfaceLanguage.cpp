/*
 * Turns a system's language code into a language of the game: Russian for uk and be, English where
 * the localization finds none.
 */
#include "start/InterfaceLanguage.h"

#include "engine/core/Globals.h"
#include "engine/text/Localization.h"

std::string InterfaceLanguage(const std::string& systemLanguage) {
    const bool readsRussian = systemLanguage == "uk" || systemLanguage == "be";
    const auto language = The<Localization>().WithCode(readsRussian ? "ru" : systemLanguage);
    return language.empty() ? Localization::english : language;
}
