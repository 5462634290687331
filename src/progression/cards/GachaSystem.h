#pragma once

#include "engine/core/Ref.h"
#include "player/cards/IGachaUser.h"

/// Turns energy into cards. Bad luck raises the odds of the best rarities, and every 10th, 150th and 250th
/// roll is sure to be rare, epic and legendary. Nothing of that is stored: each new one starts afresh.
class GachaSystem {
public:
    explicit GachaSystem(Ref<IGachaUser> user) : user(std::move(user)) {}

    /// Throws, and changes nothing, where the energy is not enough.
    ResourceCard Roll();

    /// Counts one roll that drew that rarity, and answers the rarity that the player gets for it.
    Rarity Settle(Rarity drawn);
    float PityEpic() const { return pityEpic; }
    float PityLegendary() const { return pityLegendary; }

private:
    Rarity PickRarity() const;
    Rarity ForceDrop(Rarity rarity);

    Ref<IGachaUser> user;
    float pityEpic = 0;
    float pityLegendary = 0;
    int clickCounter = 0;
};
