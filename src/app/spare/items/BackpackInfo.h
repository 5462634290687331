/*
 * Keeps a player's items in the order in which they were added and finds them by personal id.
 */
#pragma once

#include "app/spare/items/ItemPersonalInfo.h"
#include "engine/core/Find.h"

/// The items that a player carries.
class BackpackInfo {
public:
    std::string id;
    std::string listItems;

    BackpackInfo() = default;
    explicit BackpackInfo(std::vector<ItemPersonalInfo> data) : items(std::move(data)) {}

    const std::vector<ItemPersonalInfo>& Items() const { return items; }
    // Ids are not checked for duplicates. Growing the list may move the items, so pointers from
    // `Find` must not be kept across this.
    void Add(ItemPersonalInfo item) { items.push_back(std::move(item)); }

    /// The first item of that id, or null.
    ItemPersonalInfo* Find(int personalItemId) {
        return FindBy(items, &ItemPersonalInfo::ItemPersonalInfoID, personalItemId);
    }
    void Remove(int personalItemId) {
        // The pointer's distance from the start gives the position to erase. Only the first match
        // goes, and an unknown id changes nothing.
        if (const auto* item = Find(personalItemId))
            items.erase(items.begin() + (item - items.data()));
    }

    void Fields(FieldVisitor& v) { v.All("id, listItems, Items", id, listItems, items); }

private:
    std::vector<ItemPersonalInfo> items;
};
