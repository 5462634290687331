/*
 * Pays for a roll, draws a rarity by weight, lets pity and guarantees correct it, and only then
 * picks a card of that rarity. The pities and the roll counter carry over from one roll to the
 * next.
 */
#include "progression/cards/GachaSystem.h"

#include "engine/core/Globals.h"
#include "engine/core/Random.h"
#include "player/cards/GachaConfig.h"

namespace {

struct Guarantee {
    int everyRolls;
    Rarity atLeast;
};
constexpr Guarantee guarantees[] = {{10, Rarity::Rare}, {150, Rarity::Epic}, {250, Rarity::Legendary}};

} // namespace

ResourceCard GachaSystem::Roll() {
    // Comes first because it throws when energy is short, before any counter or card has changed.
    user->SpendEnergy(GachaConfig::ClickCost);
    const Rarity rarity = Settle(PickRarity());
    const ResourceCard card{GachaConfig::PickCardId(rarity), rarity};
    user->AddCard(card);
    return card;
}

Rarity GachaSystem::Settle(Rarity drawn) {
    const auto raised = [](float pity, float cap) { return std::min(pity + GachaConfig::PITY_STEP, cap); };
    // Pity follows the drawn rarity, before any guarantee lifts it.
    pityEpic = drawn >= Rarity::Epic ? 0 : raised(pityEpic, GachaConfig::EPI_CAP);
    pityLegendary = drawn == Rarity::Legendary ? 0 : raised(pityLegendary, GachaConfig::LEG_CAP);

    ++clickCounter;
    // Ascending order lets the best guarantee win: a common 750th roll becomes rare, epic, then
    // legendary.
    for (const auto& [everyRolls, atLeast] : guarantees)
        if (clickCounter % everyRolls == 0 && drawn < atLeast)
            drawn = ForceDrop(atLeast);
    return drawn;
}

Rarity GachaSystem::PickRarity() const {
    // Running sums: pity widens its own band and the total, so the other shares shrink.
    const float legendary = GachaConfig::LEG_BASE + pityLegendary;
    const float epic = legendary + GachaConfig::EPI_BASE + pityEpic;
    const float rare = epic + GachaConfig::RAR_BASE;
    const float uncommon = rare + GachaConfig::UNC_BASE;
    const float drawn = The<Random>().Range(0.f, uncommon + GachaConfig::COM_BASE);
    return drawn < legendary  ? Rarity::Legendary
           : drawn < epic     ? Rarity::Epic
           : drawn < rare     ? Rarity::Rare
           : drawn < uncommon ? Rarity::Uncommon
                              : Rarity::Common;
}

Rarity GachaSystem::ForceDrop(Rarity rarity) {
    pityEpic = pityLegendary = 0;
    return rarity;
}
