#pragma once

#include "engine/core/Event.h"
#include "player/cards/ResourceCard.h"

struct HeroTeam;

/// The player's cards as the lottery sees them: energy to pay with, and room for what it draws.
class IGachaUser {
public:
    virtual ~IGachaUser() = default;

    virtual int Energy() const = 0;
    /// Throws `std::logic_error` where there is not enough.
    virtual void SpendEnergy(int amount) = 0;
    virtual void AddEnergy(int amount) = 0;
    virtual void AddCard(const ResourceCard& card) = 0;
    virtual void AddCard(const std::string& cardid, int amount) = 0;
    virtual bool HasFreeInventory() const = 0;
};

/// The same for those who use cards up.
class IGachaUserExtended : public IGachaUser {
public:
    virtual int GetCardCount(std::string_view id) const = 0;
    /// All of them or none.
    virtual bool RemoveCards(std::string_view id, int amount) = 0;
    virtual HeroTeam& Heroes() = 0;
    /// Raised once for each card gained, with its id.
    virtual Event<const std::string&>& OnGetCard() = 0;
};
