#pragma once

#include "app/spare/items/ItemInfo.h"
#include "platform/time/DateTime.h"

/// One owned copy of an item, and what is mounted on it.
class ItemPersonalInfo {
public:
    int IteminfoBaseID = 0;
    int ItemPersonalInfoID = 0;
    float UsingTime = 0;
    DateTime ExpireDate;
    float Wear = 0;
    int Rank = 0;
    int Experience = 0;
    int NextRankExperience = 0;
    int RepairCostPoint = 0;
    std::shared_ptr<::ItemInfo> ItemInfo;
    std::vector<ItemPersonalInfo> subPersonalItems;

    ItemPersonalInfo() = default;
    ItemPersonalInfo(int iteminfoBaseId, int itemPersonalInfoId);
    ItemPersonalInfo(std::shared_ptr<::ItemInfo> itemInfo, int itemPersonalInfoId);

    std::vector<int> SubItems() const { return subItems; }
    /// The ids, joined by commas.
    std::string SubItemsString() const;
    /// Passes over pieces that are no whole number.
    void SetSubItemsString(std::string_view text);

    int AvailableSubItemsCount() const { return static_cast<int>(subItems.size()); }
    void SetAvailableSubItemsCount(int count) { subItems.resize(std::max(count, 0)); }
    /// A place that the item does not have holds 0 and takes nothing.
    int GetSubItem(int slot) const { return HasPlace(slot) ? subItems[slot] : 0; }
    void SetSubItem(int slot, int personalItemId);

    void Fields(FieldVisitor& v);

private:
    bool HasPlace(int slot) const { return slot >= 0 && slot < AvailableSubItemsCount(); }

    std::vector<int> subItems;
};

/// What one item gained or lost in a fight.
struct ItemFightInfo {
    int personalItemId = 0;
    float wear = 0;
    int exp = 0;

    FIELDS(personalItemId, wear, exp)
};
