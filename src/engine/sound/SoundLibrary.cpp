/*
 * Reads the instruments and items of the data folder into two maps and hands out items by name.
 * Building the library resolves which recipe each item uses, but composes nothing; ScoreOf does
 * that on first use and keeps the result in the sub item. The data check at the top goes through
 * the same ScoreOf, so a recipe that cannot be played is reported with its file and line before a
 * game asks for it.
 */
#include "engine/sound/SoundLibrary.h"

#include "engine/core/Strings.h"
#include "engine/data/DataCheck.h"
#include "engine/data/DataFolder.h"
#include "engine/sound/SoundItem.h"

namespace {

const std::string itemsFolder = "sounds/items/";
const std::string instrumentsFolder = "sounds/instruments/";

/// An item as its file has it: its first recipe stands among its own keys, or is borrowed from another item.
struct Entry {
    SoundItem item;
    Synth::Recipe recipe;
    std::vector<SoundSubItem> variants;
    std::string like;

    void Fields(FieldVisitor& v) {
        item.Fields(v);
        recipe.Fields(v);
        v("variants", variants);
        v("like", like);
    }
};

template <class T> std::map<std::string, T> ReadAll(const std::string& folder) {
    std::map<std::string, T> all;
    for (const auto& path : The<DataFolder>().List(folder)) {
        auto more = The<DataFolder>().Read<std::map<std::string, T>>(path);
        // merge moves over only the names that are new, so whatever is left in more is a name that
        // an earlier file already has.
        all.merge(more);
        if (!more.empty())
            throw DataError(fmt::format("data/{}: \"{}\" exists twice", path, more.begin()->first));
    }
    return all;
}

void CheckItems(const std::string& path) {
    auto& library = The<SoundLibrary>();
    const Json file = The<DataFolder>().ReadJson(path);
    for (const auto& name : file.Keys()) {
        try {
            SoundItem& item = *library.Find(name);
            // Sounds::Play relies on these limits: with no voice allowed it would take the front
            // of an empty list, and a spread of 1 could bring the pitch down to 0.
            if (item.pitch <= 0 || item.pitchSpread >= 1 || item.maxVoices < 1)
                throw std::invalid_argument("expected a pitch above 0 and at least one voice");
            // Composing is the check itself, as it throws for a bad recipe.
            for (auto& subItem : item.subItems)
                library.ScoreOf(subItem);
        } catch (const std::invalid_argument& fault) {
            throw DataError(fmt::format("data/{}:{}: {}: {}", path, file[name].line, name, fault.what()));
        }
    }
}

const DataKind itemFiles(itemsFolder, CheckItems);
const DataKind instrumentFiles(instrumentsFolder, [](const std::string&) { The<SoundLibrary>(); });

} // namespace

struct SoundLibrary::Content {
    std::map<std::string, Synth::Instrument> instruments;
    std::map<std::string, SoundItem> items;
};

SoundLibrary::SoundLibrary() : content(std::make_unique<Content>()) {
    content->instruments = ReadAll<Synth::Instrument>(instrumentsFolder);
    const auto entries = ReadAll<Entry>(itemsFolder);
    for (const auto& [name, entry] : entries) {
        // An item without "like" finds itself here. Borrowing goes one step only: a source that
        // borrows too is refused, as it has no recipe of its own to give.
        const auto source = entries.find(entry.like.empty() ? name : entry.like);
        if (source == entries.end() || !source->second.like.empty())
            throw DataError(
                fmt::format("data/{}: {}: there is no recipe \"{}\"", itemsFolder, name, entry.like));
        SoundItem& item = content->items[name] = entry.item;
        item.name = name;
        // Only the recipe and the variants come from the source; volume, category and the rest
        // stay the item's own. The first recipe goes to the front with no delay, so an item has at
        // least one sub item, which Sounds::NextSubItem needs.
        item.subItems = source->second.variants;
        item.subItems.insert(item.subItems.begin(), {source->second.recipe});
    }
}

// Stands here because the unique_ptr can only delete Content where that type is complete.
SoundLibrary::~SoundLibrary() = default;

SoundItem* SoundLibrary::Find(const std::string& name) {
    auto found = content->items.find(name);
    if (found == content->items.end())
        found = content->items.find(Strings::ToLower(name));
    return found == content->items.end() ? nullptr : &found->second;
}

std::vector<std::string> SoundLibrary::Names() const {
    std::vector<std::string> names;
    for (const auto& [name, item] : content->items)
        names.push_back(name);
    return names;
}

std::shared_ptr<const Synth::Score> SoundLibrary::ScoreOf(SoundSubItem& subItem) const {
    const auto findInstrument = [this](const std::string& name) {
        const auto found = content->instruments.find(name);
        return found == content->instruments.end() ? nullptr : &found->second;
    };
    // If Compose throws, the score stays null and the next call tries again.
    if (!subItem.score)
        subItem.score = std::make_shared<Synth::Score>(Synth::Compose(subItem, findInstrument));
    return subItem.score;
}
