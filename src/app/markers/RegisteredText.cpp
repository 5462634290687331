/*
 * Keeps texts as flags in the shared objects; Registry and Unregistry both ask Find first, so
 * adding twice or removing an absent text changes nothing.
 */
#include "app/markers/RegisteredText.h"

#include "player/GameData.h"

void RegisteredText::Registry(const std::string& text) {
    if (!Find(text))
        The<GameData>().Objects.Registry(Make<RegisteredText>(text));
}

void RegisteredText::Unregistry(const std::string& text) {
    if (const auto found = Find(text))
        The<GameData>().Objects.Unregistry(*found);
}

Ref<RegisteredText> RegisteredText::Find(const std::string& text) {
    return The<GameData>().Objects.Get<RegisteredText>(
        [&](const RegisteredText& entry) { return entry.text == text; });
}
