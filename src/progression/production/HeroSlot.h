#pragma once

#include "player/cards/HeroCard.h"

#include <set>

/// The post of one hero at a workshop.
struct HeroSlot {
    std::optional<std::string> HeroId;
    /// The hero's level on the day of the posting.
    int HeroLevel = 0;
    /// The player's own card. It is not stored: call `RestoreReference` after reading.
    std::shared_ptr<HeroCard> AbilityCard;

    bool Empty() const { return !AbilityCard; }

    /// False for no card, and while the slot holds one. The card's `Place` is left to the caller.
    bool AssignHero(std::shared_ptr<HeroCard> card);
    /// Empties the slot and sets its hero free.
    void Clear(std::set<std::string>* busyIds = nullptr);
    void RestoreReference(const std::vector<std::shared_ptr<HeroCard>>& heroes);

    float GetFieldGrowSpeedMultiplier() const { return Card().GetFieldGrowSpeedMultiplier(); }
    float GetMillBakeSpeedMultiplier() const { return Card().GetMillBakeSpeedMultiplier(); }
    float GetCutblockCutSpeedMultiplier() const { return Card().GetCutblockCutSpeedMultiplier(); }
    float GetMilitiaAttackAddMultiplier() const { return Card().GetMilitiaAttackAddMultiplier(); }
    float GetArcherAttackAddMultiplier() const { return Card().GetArcherAttackAddMultiplier(); }
    float GetWallArmorAddMultiplier() const { return Card().GetWallArmorAddMultiplier(); }
    float GetTroopSpeedupMultiplier() const { return 1; }
    int GetFieldCapacityAdd() const { return Card().GetFieldCapacityAdd(); }
    int GetMillCapacityAdd() const { return Card().GetMillCapacityAdd(); }
    int GetCutblockCapacityAdd() const { return Card().GetCutblockCapacityAdd(); }

    /// The hero; for an empty slot a card without abilities.
    const HeroCard& Card() const;

    FIELDS(HeroId, HeroLevel)
};
