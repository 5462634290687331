/*
 * Renders a quest and a player's go at it as text: a type name, then three values, one to a line.
 */
#include "naval/combat/messages/QuestSystem.h"

#include "engine/core/EnumNames.h"

namespace Tessaron::QuestSystem {

std::string QuestData::ToString() const {
    return fmt::format("QuestSystem.QuestData\n{}\n{}\n{}\n", QuestDataID, Caption, Description);
}

std::string QuestSnapshot::ToString() const {
    // A set reward shows as a type name even when its list is empty.
    return fmt::format("QuestSystem.QuestSnapshot\n{}\n{}\n{}\n", ID, EnumName(Status),
                       Reward ? "List<string>" : "");
}

} // namespace Tessaron::QuestSystem
