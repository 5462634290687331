/*
 * Ties a workshop's post to the player's own hero card, and finds that card again by its stored id
 * after reading.
 */
#include "progression/production/HeroSlot.h"

bool HeroSlot::AssignHero(std::shared_ptr<HeroCard> card) {
    if (!card || AbilityCard)
        return false;
    HeroId = card->Id;
    HeroLevel = card->Level;
    AbilityCard = std::move(card);
    return true;
}

void HeroSlot::Clear(std::set<std::string>* busyIds) {
    if (AbilityCard && busyIds)
        busyIds->erase(AbilityCard->Id);
    // Comes before the reset, which drops the pointer to the card.
    if (AbilityCard)
        AbilityCard->Place = HeroPlace::None;
    *this = {};
}

void HeroSlot::RestoreReference(const std::vector<std::shared_ptr<HeroCard>>& heroes) {
    // An unset HeroId matches no hero, and the slot then stays as it was.
    const auto found = std::ranges::find_if(heroes, [&](const auto& hero) { return hero->Id == HeroId; });
    if (found != heroes.end())
        AbilityCard = *found;
}

const HeroCard& HeroSlot::Card() const {
    // Static, so the returned reference outlives the call.
    static const HeroCard nobody;
    return AbilityCard ? *AbilityCard : nobody;
}
