/*
 * Holds the player's card counts, energy and heroes, and turns them into JSON and back. Adding
 * cards changes the count first, then the hero team, and raises the event last, so listeners see
 * the finished state.
 */
#include "player/cards/GachaUser.h"

#include "engine/core/Strings.h"

bool GachaUser::IsHero(std::string_view id) {
    return Strings::StartsWithIgnoringCase(id, "hero");
}

void GachaUser::SpendEnergy(int amount) {
    if (energy < amount)
        throw std::logic_error("Not enough energy");
    energy -= amount;
}

void GachaUser::AddEnergy(int amount) {
    // The sum is made in 64 bits, so it cannot overflow before it is clamped: 190 + 30 gives 200.
    energy = static_cast<int>(std::clamp<int64_t>(int64_t{energy} + amount, 0, MaxEnergy));
}

void GachaUser::AddCard(const std::string& cardid, int amount) {
    // The caller's text may be a key of `Cards`, which a listener may remove.
    const std::string id = cardid;
    Cards[id] += amount;
    if (Strings::Contains(id, "hero"))
        heroes.AddOrUpgrade(id);
    for (int i = 0; i < amount; ++i)
        onGetCard.Raise(id);
}

int GachaUser::GetCardCount(std::string_view id) const {
    const int* count = Cards.Find(id);
    return count ? *count : 0;
}

bool GachaUser::RemoveCards(std::string_view id, int amount) {
    // Too few cards means that none are taken.
    if (GetCardCount(id) < amount)
        return false;
    // An entry that reaches 0 is erased rather than kept as a zero count.
    if (int* count = Cards.Find(id); count && (*count -= amount) <= 0)
        Cards.erase(std::string(id));
    return true;
}

std::string GachaUser::Write() const {
    return ToJson(*this, Dialect::General, Json::Layout::Indented);
}

bool GachaUser::Read(std::string_view json) {
    Clear();
    try {
        FieldReader reader;
        RecordView(*this).Read(Json::Parse(json), reader);
        return true;
    } catch (const JsonError&) {
        // Reading may fail halfway, so whatever was already taken over is dropped again.
        Clear();
        return false;
    }
}

// Leaves `onGetCard` alone, which is how the listeners outlast a `Read`.
void GachaUser::Clear() {
    energy = MaxEnergy;
    Cards.clear();
    heroes = {};
}
