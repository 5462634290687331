/*
 * Builds owned items and converts their mounted ids to and from text. For field visitors the ids
 * travel as one comma-separated string, while the other members are visited directly.
 */
#include "app/spare/items/ItemPersonalInfo.h"

#include "engine/core/Strings.h"
#include "engine/fields/HandMade.h"

#include <fmt/format.h>

ItemPersonalInfo::ItemPersonalInfo(int iteminfoBaseId, int itemPersonalInfoId)
    : IteminfoBaseID(iteminfoBaseId), ItemPersonalInfoID(itemPersonalInfoId) {}

// Without a description the base id becomes 0. The id is read before the pointer is moved into the
// member.
ItemPersonalInfo::ItemPersonalInfo(std::shared_ptr<::ItemInfo> itemInfo, int itemPersonalInfoId)
    : ItemPersonalInfo(itemInfo ? itemInfo->ItemInfoBaseID : 0, itemPersonalInfoId) {
    ItemInfo = std::move(itemInfo);
}

// Empty places are written as 0, so {3, 0, 7} gives "3,0,7" and keeps its positions.
std::string ItemPersonalInfo::SubItemsString() const {
    return fmt::format("{}", fmt::join(subItems, ","));
}

void ItemPersonalInfo::SetSubItemsString(std::string_view text) {
    // Replaces the old ids and their number of places: "3,x,7" leaves two, with 7 in slot 1.
    subItems.clear();
    for (const auto& piece : Strings::Split(text, ','))
        if (const auto id = Strings::ParseInt(piece))
            subItems.push_back(*id);
}

void ItemPersonalInfo::SetSubItem(int slot, int personalItemId) {
    if (HasPlace(slot))
        subItems[slot] = personalItemId;
}

void ItemPersonalInfo::Fields(FieldVisitor& v) {
    VISIT(v, subPersonalItems, IteminfoBaseID, ItemPersonalInfoID, UsingTime, ExpireDate, Wear, Rank,
          Experience, NextRankExperience, RepairCostPoint, ItemInfo);
    auto joined = SubItemsString();
    v("SubItemsString", joined);
    // Only reading parses the text back; writing leaves the ids as they are.
    if (v.reading)
        SetSubItemsString(joined);
}
