/*
 * Keeps quests as plain data. A QuestData says what is asked, as a list of conditions; a
 * QuestSnapshot points back to it by QuestDataID and holds one user's status and progress. FIELDS
 * names the members of each record, while Parameter also numbers its own for writing by number.
 */
#pragma once

#include "engine/fields/Fields.h"
#include "naval/combat/packing/Numbered.h"

/// The records of the quest service.
namespace Tessaron::QuestSystem {

enum class QuestStatus : uint8_t { None, Issued, Completed, Failed };

// Zero is Add, so the `Expr{}` of a record that nobody filled in means Add and not the lack of an
// operator. The values have gaps, so a new one needs its number written out.
enum class Operator : int32_t {
    Add = 0,
    And = 2,
    AndAlso = 3,
    Divide = 12,
    Equal = 13,
    GreaterThan = 15,
    GreaterThanOrEqual = 16,
    LessThan = 20,
    LessThanOrEqual = 21,
    Modulo = 25,
    Multiply = 26,
    Not = 34,
    NotEqual = 35,
    Or = 36,
    OrElse = 37,
    Subtract = 42,
};

/// A value that a quest asks for, or how far a player has come with it.
struct Parameter {
    std::optional<std::string> Name, Amount, Type;
    bool Done = false;

    FIELDS(Name, Amount, Type, Done)
    static constexpr std::tuple numbered{Numbered{10, &Parameter::Name}, Numbered{20, &Parameter::Amount},
                                         Numbered{30, &Parameter::Type}, Numbered{40, &Parameter::Done}};
};

struct Condition {
    std::string ID, QuestDataID;
    QuestStatus Stage = QuestStatus::None;
    Operator Expr{};
    // The type is qualified because the member takes the same name, which hides the type in the
    // rest of the record.
    std::optional<QuestSystem::Parameter> Parameter;

    FIELDS(ID, QuestDataID, Stage, Expr, Parameter)
};

struct QuestData {
    std::string QuestDataID, Caption, Description;
    std::vector<Condition> QuestConditions;
    int MaxInstances = 0;
    int DestroyWithSession = 0;

    std::string ToString() const;

    FIELDS(QuestDataID, Caption, Description, QuestConditions, MaxInstances, DestroyWithSession)
};

/// One player's go at a quest.
struct QuestSnapshot {
    std::string ID, QuestDataID, UserID;
    QuestStatus Status = QuestStatus::None;
    std::optional<std::vector<std::string>> Reward;
    std::vector<Parameter> Parameters;

    std::string ToString() const;

    FIELDS(ID, QuestDataID, UserID, Status, Reward, Parameters)
};

struct Available {
    std::string ID;
    Operator Expr{};
    std::optional<QuestSystem::Parameter> Parameter;

    FIELDS(ID, Expr, Parameter)
};

struct ActionData {
    std::string ID;
    std::vector<Available> Availables;

    FIELDS(ID, Availables)
};

} // namespace Tessaron::QuestSystem
