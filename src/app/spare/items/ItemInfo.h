/*
 * Describes kinds of items as plain data, apart from the copies that a player owns. The base type
 * holds the values and lists them for field visitors, `ItemInfo` makes it creatable without an id,
 * and the shop keeps a list of such entries. Owned items refer to their kind by `ItemInfoBaseID`.
 */
#pragma once

#include "engine/fields/Fields.h"

enum class ItemSlotType : uint8_t { All, Weapon1, Weapon2, Weapon3, Cloth, Sundry, Action, TeamFlag };

/// Describes a kind of item.
struct ItemInfoBase {
    int ItemInfoBaseID;
    std::string IDToRTS; ///< Its id in battles.
    std::string Extend;
    std::string NameItem;
    std::string Description;
    std::string DescriptionTech;
    std::string UrlImage;
    int CostPoint = 0;
    int CostGold = 0;
    int CostRentPoint = 0;
    int CostRentGold = 0;
    int CostRepairPoint = 0;
    int Quantity = 1;
    ItemSlotType SlotType = ItemSlotType::All;
    uint8_t UseStatus = 1;
    bool IsBaseItem = false;
    uint8_t RequireRank = 0;
    bool IsExchangeable = false;
    int LifeTime = 0;
    int Professions = 0;
    uint8_t MaxSubItems = 0;
    int BaseRankExperience = 300;
    float RankExperienceProgression = 1.5f;

    // The id has no default value of its own, so a base cannot be made without one.
    explicit ItemInfoBase(int itemInfoBaseId) : ItemInfoBaseID(itemInfoBaseId) {}

    // Gives the field itself, so assigning to the result changes `UrlImage`.
    std::string& Image() { return UrlImage; }
    bool& BaseItem() { return IsBaseItem; }
    uint8_t Exchangeable() const { return IsExchangeable; }
    // Any value but 0 counts as true: after setting 2, `Exchangeable()` gives 1.
    void SetExchangeable(uint8_t value) { IsExchangeable = value != 0; }

    // A new member has to be added here too, or field visitors will not see it.
    FIELDS(ItemInfoBaseID, IDToRTS, Extend, NameItem, Description, DescriptionTech, UrlImage, CostPoint,
           CostGold, CostRentPoint, CostRentGold, CostRepairPoint, Quantity, SlotType, UseStatus, IsBaseItem,
           RequireRank, IsExchangeable, LifeTime, Professions, MaxSubItems, BaseRankExperience,
           RankExperienceProgression)
};

struct ItemInfo : ItemInfoBase {
    explicit ItemInfo(int itemInfoBaseId = 0) : ItemInfoBase(itemInfoBaseId) {}

    // An independent copy; changes to it do not reach the original.
    ItemInfo Clone() const { return *this; }
};

/// The items on sale.
struct ShopInfo {
    std::vector<ItemInfo> lists;

    FIELDS(lists)
};
