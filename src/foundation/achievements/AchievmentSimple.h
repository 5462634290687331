#pragma once

#include "engine/core/Event.h"
#include "engine/fields/Fields.h"

struct AchievmentSimpleData {
    std::string id;
    std::string name; ///< The rules know it by this.
    float targetScore = 1;

    FIELDS(id, name, targetScore)
};

struct AchievmentSimpleState {
    std::string id;
    float currentScore = 1;
    bool isCompleted = false;

    FIELDS(id, currentScore, isCompleted)
};

/// A score on its way to a target.
class AchievmentSimple : public Tracked {
public:
    AchievmentSimpleState StateData;
    /// Raised once, when the score first reaches the target.
    Event<AchievmentSimple&> onComplete;

    AchievmentSimple(AchievmentSimpleState currentState, AchievmentSimpleData data)
        : StateData(std::move(currentState)), data(std::move(data)) {}
    explicit AchievmentSimple(const AchievmentSimpleData& data) : AchievmentSimple({.id = data.id}, data) {}

    const std::string& Name() const { return data.name; }
    const std::string& ID() const { return StateData.id; }
    float CurrentScore() const { return StateData.currentScore; }
    bool IsCompleted() const { return StateData.isCompleted; }

    /// Also a lower score replaces the present one, until the achievement is completed.
    void Update(int score);

private:
    AchievmentSimpleData data;
};
