/*
 * Watches objects in the order they were added and sorts them into one index per type asked for,
 * no sooner than a search needs it. Removal only empties an entry's watch; DropTheGone later
 * erases such entries and their index members together, and holds off while a Walk lasts.
 */
#include "foundation/registry/ObjectList.h"

void ObjectList::Add(Tracked& object) {
    DropTheGone();
    entries.push_back(std::make_unique<Entry>(Watch(&object)));
}

bool ObjectList::Remove(const Tracked& object) {
    auto* entry = EntryOf(object);
    if (!entry)
        return false;
    entry->watch = {};
    DropTheGone();
    return true;
}

void ObjectList::Clear() {
    for (auto& entry : entries)
        entry->watch = {};
    changesUntilTidying = 0;
    DropTheGone();
}

ObjectList::Entry* ObjectList::EntryOf(const Tracked& object) const {
    for (const auto& entry : entries)
        if (entry->watch.Target() == &object)
            return entry.get();
    return nullptr;
}

void ObjectList::DropTheGone() {
    if (changesUntilTidying > 0)
        --changesUntilTidying;
    if (changesUntilTidying > 0 || walks > 0)
        return;

    const auto gone = [](const auto& entry) { return !entry->watch.Target(); };
    for (auto& [type, kind] : kinds) {
        std::erase_if(kind.members, [&](const Member& member) { return gone(member.entry); });
        // Seen is a position in entries, so it falls by the gone ones before it, counted while
        // they are still there: 10 seen with 3 gone leaves 7.
        kind.seen -= std::ranges::count_if(std::span(entries).first(kind.seen), gone);
    }
    std::erase_if(entries, gone);
    // With 40 entries left, the next sweep comes at the 18th change.
    changesUntilTidying = entries.size() / 4 + 8;
}

ObjectList::Walk::Walk(const ObjectList& list, std::type_index type, Cast cast)
    : list(list), kind(list.kinds[type]) {
    kind.cast = cast;
    ++list.walks;
}

bool ObjectList::Walk::CatchUp(size_t index) const {
    for (; kind.seen < list.entries.size(); ++kind.seen) {
        const Entry* entry = list.entries[kind.seen].get();
        if (void* object = kind.cast(entry->watch.Target()))
            kind.members.push_back({object, entry});
    }
    return index < kind.members.size();
}
