#pragma once

#include "engine/core/OrderedMap.h"
#include "player/cards/HeroTeam.h"
#include "player/cards/IGachaUser.h"

/// The player's cards, heroes and lottery energy: `The<GameData>().Objects.Get<GachaUser>()`.
class GachaUser : public Tracked, public IGachaUserExtended {
public:
    static constexpr int MaxEnergy = 200;

    OrderedMap<std::string, int> Cards;

    static bool IsHero(std::string_view id);

    int Energy() const override { return energy; }
    /// Unlike `AddEnergy` this knows no cap.
    void SetEnergy(int amount) { energy = amount; }
    void SpendEnergy(int amount) override;
    void AddEnergy(int amount) override;

    void AddCard(const ResourceCard& card) override { AddCard(card.Id, 1); }
    void AddCard(const std::string& cardid, int amount) override;
    bool HasFreeInventory() const override { return true; }
    int GetCardCount(std::string_view id) const override;
    bool RemoveCards(std::string_view id, int amount) override;

    HeroTeam& Heroes() override { return heroes; }
    Event<const std::string&>& OnGetCard() override { return onGetCard; }

    std::string Write() const;
    /// Becomes what `Write` wrote and keeps its listeners. A text that cannot be read leaves it new and
    /// empty.
    bool Read(std::string_view json);

    void Fields(FieldVisitor& v) { v.All("Energy, Cards, Heroes", energy, Cards, heroes); }

private:
    void Clear();

    int energy = MaxEnergy;
    HeroTeam heroes;
    Event<const std::string&> onGetCard;
};
