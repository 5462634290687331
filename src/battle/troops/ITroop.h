#pragma once

#include "battle/IUnit.h"

struct TroopData;

/// A squad as the rest of the battle sees it. Its tags are "troop" and the name of its side.
class ITroop : public virtual IUnit {
public:
    /// Its figures rejoice until they are told to do something else.
    virtual void Cheer() {}

    virtual const std::string& AttackMaterial() const = 0;
    virtual float GetPower(std::string_view enemyKind, const TroopData& enemy) const = 0;
    virtual void ShowPower(std::string_view enemyKind, const TroopData& enemy) = 0;
    virtual void HidePower() = 0;

protected:
    ~ITroop() = default;
};
