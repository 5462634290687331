/*
 * Looks texts up by key in one table per language, which TableOf reads from the JSON files on
 * first use and then keeps. Find asks the present language and then English, and Get, GetJoined
 * and Has rest on it; TextOf asks a single language without that fallback. Table::Add gathers
 * faults instead of throwing them, and Check reports them together with whatever a comparison with
 * English turns up.
 */
#include "engine/text/Localization.h"

#include "engine/core/Strings.h"
#include "engine/data/DataCheck.h"
#include "engine/data/DataFolder.h"
#include "platform/Console.h"
#include "platform/Utf8.h"

#include <algorithm>
#include <set>

namespace {

// "texts/German/common.json" has three parts and gives "German"; a file directly in "texts" has
// two and gives nothing.
std::string LanguageOfFile(const std::string& path) {
    const auto parts = Strings::Split(path, '/');
    return parts.size() > 2 ? parts[1] : "";
}

const DataKind kind("texts/", [](const std::string& path) {
    if (LanguageOfFile(path).empty())
        throw DataError("texts belong in the folder of their language");
    The<Localization>().Check(LanguageOfFile(path));
});

/// A language may leave a whole folder inside its own to English, as most do with the naval game.
bool MayLack(const std::string& language, const std::string& englishPlace) {
    const auto parts = Strings::Split(englishPlace, '/'); // data/texts/English/naval/race.json:7
    // The place in the example has five parts, with "naval" as parts[3]. A file directly in the
    // language's folder has only four, so its keys are always required, as are those of a folder
    // in which the language has at least one file.
    return parts.size() > 4 && The<DataFolder>().List("texts/" + language + "/" + parts[3]).empty();
}

// Collects the digits behind "{", so "{0} of {1}" gives 0 and 1. As a set it ignores order and
// repetition, which a translation may change.
std::set<char> PlacesIn(std::string_view text) {
    std::set<char> places;
    for (size_t i = 0; i + 1 < text.size(); ++i)
        if (text[i] == '{' && text[i + 1] >= '0' && text[i + 1] <= '9')
            places.insert(text[i + 1]);
    return places;
}

} // namespace

std::vector<std::string> Localization::Languages() const {
    std::vector<std::string> names{english};
    // Comparing with the last name alone is enough only while List gives the files of one language
    // in succession.
    for (const auto& path : The<DataFolder>().List("texts"))
        if (const auto name = LanguageOfFile(path); !name.empty() && name != english && name != names.back())
            names.push_back(name);
    return names;
}

std::vector<std::string> Localization::LanguagesWith(std::string_view key) {
    auto names = Languages();
    std::erase_if(names, [&](const auto& name) { return !TableOf(name).entries.contains(key); });
    return names;
}

void Localization::SetLanguage(const std::string& name) {
    if (name == language)
        return;
    // Set before the event is raised, because listeners such as GlyphFields ask for the letters of
    // the new language at once.
    language = name;
    onChanged.Raise();
}

std::string Localization::OwnName(const std::string& name) {
    return TextOf(name, "Language.OwnName", name);
}

std::string Localization::CodeOf(const std::string& name) {
    return TextOf(name, "Language.Code", "");
}

std::string Localization::WithCode(std::string_view code) {
    for (const auto& name : Languages())
        if (CodeOf(name) == code)
            return name;
    return {};
}

std::string Localization::TextOf(const std::string& name, std::string_view key,
                                 const std::string& whereAbsent) {
    const auto& entries = TableOf(name).entries;
    const auto found = entries.find(key);
    return found == entries.end() ? whereAbsent : found->second.text;
}

std::u32string Localization::Letters() {
    // Only the language's own table is read, so letters that occur just in the English texts
    // standing in for missing ones are not among them.
    std::set<char32_t> letters;
    for (const auto& [key, entry] : TableOf(language).entries)
        for (char32_t letter : Utf8::Decode(entry.text))
            letters.insert(letter);
    return {letters.begin(), letters.end()};
}

const std::string* Localization::Find(std::string_view key) {
    // Both tables are fetched before the search. The first reference survives the loading of the
    // second because a map leaves its elements in place, and for the same reason the returned
    // pointer stays good when further languages are read.
    for (const Table* table : {&TableOf(language), &TableOf(english)})
        if (const auto found = table->entries.find(key); found != table->entries.end())
            return &found->second.text;
    return nullptr;
}

std::string Localization::Get(std::string_view key) {
    const std::string* text = Find(key);
    return text ? *text : std::string(key);
}

std::string Localization::GetJoined(std::string_view keys) {
    std::string joined;
    for (const auto& key : Strings::Split(keys, '^'))
        joined += Get(key);
    return joined;
}

bool Localization::Has(const std::string& keys) {
    return std::ranges::all_of(Strings::Split(keys, '^'),
                               [this](const auto& key) { return Find(key) != nullptr; });
}

void Localization::Check(const std::string& name) {
    const auto& originals = TableOf(english).entries;
    // A copy, so that the findings below do not pile up in the table when the check runs again.
    auto faults = TableOf(name).faults;
    for (const auto& [key, entry] : TableOf(name).entries) {
        const auto original = originals.find(key);
        if (original == originals.end())
            faults.push_back(fmt::format("{}: \"{}\" has no English text", entry.place, key));
        else if (PlacesIn(entry.text) != PlacesIn(original->second.text))
            faults.push_back(
                fmt::format("{}: \"{}\" has other places for values than in English", entry.place, key));
    }
    // The opposite direction: the loop above sees only keys that the language has. For English
    // itself neither loop finds anything, and just the faults from reading remain.
    for (const auto& [key, original] : originals)
        if (!TableOf(name).entries.contains(key) && !MayLack(name, original.place))
            faults.push_back(fmt::format("{}: \"{}\" has no {} text", original.place, key, name));
    if (!faults.empty())
        throw DataError(fmt::format("{}", fmt::join(faults, "\n")));
}

const Localization::Table& Localization::TableOf(const std::string& name) {
    // A name without files gets an empty table that is kept as well, so the folder is searched
    // once for each name.
    const auto [table, isNew] = tables.try_emplace(name);
    // The name may come from a stored setting: only one of our own folders is ever opened.
    if (isNew)
        for (const auto& path : The<DataFolder>().List("texts"))
            if (LanguageOfFile(path) == name && path.ends_with(".json"))
                table->second.Add(path);
    return table->second;
}

void Localization::Table::Add(const std::string& file) {
    // Catching here lets the language's remaining files still be read, while the fault waits in
    // the table for Check.
    try {
        const Json texts = The<DataFolder>().ReadJson(file);
        if (!texts.IsObject())
            throw DataError(fmt::format("data/{}: expected texts by their keys", file));
        for (size_t i = 0; i < texts.Size(); ++i) {
            const std::string& key = texts.Keys()[i];
            const Json& text = texts.Items()[i];
            const auto place = fmt::format("data/{}:{}", file, text.line);
            // try_emplace leaves the earlier text in force when a key comes twice; the later one
            // only yields a fault that names both places.
            if (!text.IsText())
                faults.push_back(fmt::format("{}: \"{}\": expected a text", place, key));
            else if (const auto [entry, isNew] = entries.try_emplace(key, Entry{text.AsText(), place});
                     !isNew)
                faults.push_back(
                    fmt::format("{}: \"{}\" already stands in {}", place, key, entry->second.place));
        }
    } catch (const DataError& error) {
        Console::Error("{}", error.what());
        faults.push_back(error.what());
    }
}

std::string Localized(std::string_view key) {
    return The<Localization>().Get(key);
}

std::string LocalizedNumber(double number, std::string_view style) {
    // ToText writes a point, which is then exchanged: 2.97 becomes "2,97" in Turkish.
    return Strings::Replace(Strings::ToText(number, style), ".", Localized("Common.DecimalSign"));
}

std::string LocalizedShare(double percent, std::string_view style) {
    return Strings::Format(Localized("Common.Share"), LocalizedNumber(percent, style));
}
