/*
 * Finds heroes by id in one list of shared cards and adds a card only for an id not yet there.
 */
#include "player/cards/HeroTeam.h"

std::shared_ptr<HeroCard> HeroTeam::Get(std::string_view id) const {
    const auto found = std::ranges::find(List, id, &HeroCard::Id);
    return found == List.end() ? nullptr : *found;
}

std::shared_ptr<HeroCard> HeroTeam::FirstFree(std::string_view id) const {
    const auto card = Get(id);
    return card && card->Place == HeroPlace::None ? card : nullptr;
}

void HeroTeam::AddOrUpgrade(const std::string& id) {
    if (!Get(id))
        List.push_back(std::make_shared<HeroCard>(id, 1));
}

void HeroTeam::Fields(FieldVisitor& v) {
    // Nulls must go after loading, as `Get` reads `Id` through the pointers unchecked.
    v("List", List);
    if (v.reading)
        std::erase(List, nullptr);
}
