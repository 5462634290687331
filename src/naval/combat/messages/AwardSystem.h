#pragma once

#include "engine/fields/Fields.h"

/// Rows of a table of awards, every cell as its text.
namespace Tessaron::AwardSystem {

struct ItemData {
    std::string ItemDataID;
    std::string TypeItem;
    std::string Amount;

    FIELDS(ItemDataID, TypeItem, Amount)
};

struct QuestAward {
    std::string QuestAwardID;
    std::string QuestDataID;
    std::string QuestStage;
    std::string Item1, Item2, Item3, Item4;

    FIELDS(QuestAwardID, QuestDataID, QuestStage, Item1, Item2, Item3, Item4)
};

} // namespace Tessaron::AwardSystem
