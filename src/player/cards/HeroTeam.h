#pragma once

#include "player/cards/HeroCard.h"

/// The player's heroes, in the order they were won. The slots they work in share their cards.
struct HeroTeam {
    static constexpr int HeroCardNeeded = 5;

    std::vector<std::shared_ptr<HeroCard>> List;

    /// Null for a hero that has not been won.
    std::shared_ptr<HeroCard> Get(std::string_view id) const;
    /// Null also while the hero works somewhere.
    std::shared_ptr<HeroCard> FirstFree(std::string_view id) const;
    bool IsBusy(std::string_view id) const { return !FirstFree(id); }
    /// A hero that is here already stays as it is.
    void AddOrUpgrade(const std::string& id);

    void Fields(FieldVisitor& v);
};
