#pragma once

#include "engine/core/Ref.h"

/// A bare text in `GameData::Objects`, by which one part of the game tells another that something is done.
struct RegisteredText : Tracked {
    std::string text;

    explicit RegisteredText(std::string text) : text(std::move(text)) {}

    /// Each text stands there at most once.
    static void Registry(const std::string& text);
    static void Unregistry(const std::string& text);
    static Ref<RegisteredText> Find(const std::string& text);
};
