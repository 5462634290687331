#pragma once

#include "engine/core/Event.h"

#include <map>
#include <string>
#include <vector>

/// The game's texts by key, in the player's language. A language is all files of `data/texts/<Language>/`,
/// laid over English; a feature brings its texts in a file of its own.
class Localization {
public:
    static constexpr const char* entryKind = "text";
    static constexpr const char* english = "English";

    Event<> onChanged;

    /// English, then the others by the alphabet.
    std::vector<std::string> Languages() const;
    /// Those of them that have a text of their own for the key.
    std::vector<std::string> LanguagesWith(std::string_view key);
    const std::string& Language() const { return language; }
    /// A language that has no texts is remembered all the same, and shows English.
    void SetLanguage(const std::string& name);
    /// What a language calls itself: "Deutsch" for "German".
    std::string OwnName(const std::string& name);
    /// Its ISO code: "de" for "German". Its folder says both in "common.json".
    std::string CodeOf(const std::string& name);
    /// The language of a code, or nothing for one that has no texts.
    std::string WithCode(std::string_view code);

    /// All that the texts of the present language are written with, each once.
    std::u32string Letters();

    /// Null for a key that has no text.
    const std::string* Find(std::string_view key);
    /// A key that has no text stands for itself.
    std::string Get(std::string_view key);
    /// The texts of keys joined by "^", one after the other.
    std::string GetJoined(std::string_view keys);
    /// Whether each of the keys joined by "^" has a text.
    bool Has(const std::string& keys);

    /// Throws `DataError` for a key that stands twice, and for a translation that has no English text or
    /// other places for values than that.
    void Check(const std::string& name);

private:
    struct Entry {
        std::string text;
        std::string place;
    };
    struct Table {
        std::map<std::string, Entry, std::less<>> entries;
        std::vector<std::string> faults;

        void Add(const std::string& file);
    };

    const Table& TableOf(const std::string& name);
    std::string TextOf(const std::string& name, std::string_view key, const std::string& whereAbsent);

    std::string language = english;
    std::map<std::string, Table> tables;
};

/// The text of a key in the present language; the key itself where there is none.
std::string Localized(std::string_view key);
/// A number in a style of `Strings::ToText`, with the language's own sign before its decimals.
std::string LocalizedNumber(double number, std::string_view style);
/// "5%", in Turkish "%5".
std::string LocalizedShare(double percent, std::string_view style = "0");
