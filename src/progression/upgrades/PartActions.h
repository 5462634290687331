#pragma once

#include "engine/core/Event.h"
#include "engine/core/Ref.h"
#include "player/parts/PartRules.h"
#include "player/profile/CommanderInfo.h"

#include <set>

class Game;

/// The two things that a player does on an upgrade page, between the player's record and the server: using a
/// part and buying a rank. It shows nothing; a page listens to its events.
class PartActions : public Tracked {
public:
    /// The next rank of a slot that has all its parts.
    struct Rank {
        std::string kind, tag;
        int rank = 0, maxRank = 0, price = 0;
    };

    /// Parts of that id have moved into their slot; the server has not answered yet.
    Event<const std::string&> onPartPlaced;
    /// Slots or stacks of parts may have changed.
    Event<> onChanged;
    Event<const Rank&> onShortOfGold;
    Event<const Rank&> onRankBought;

    PartActions(Ref<Game> game, const PartRules& rules) : game(std::move(game)), rules(rules) {}

    /// Moves the parts at once, and takes them back if the server refuses.
    void UsePart(const std::string& kind, const std::string& partID);
    void BuyRank(const std::string& kind, const std::string& tag);
    /// Takes a rank that a video has paid for.
    void GrantRank(const Rank& next);

protected:
    virtual bool CanPay(int price) const { return Me().MoneyPoint >= price; }
    /// Asks the server, which raises the rank and takes the gold.
    virtual void Install(const Rank& next, int diffPrice, const std::string& currency);
    /// The name under which the use of that part is reported.
    virtual std::string ScreenOfUse(const std::string& partID) const { return "shipsup_usedpart_" + partID; }
    /// The server has agreed to the rank.
    void Confirm(const Rank& bought, const std::string& currency);
    /// Whether a use of that part still waits for the server's answer.
    bool IsUnconfirmed(const std::string& partID) const { return unconfirmed.contains(partID); }
    CommanderInfo& Me() const;

    Ref<Game> game;

private:
    PartShipData* FindStack(const std::string& partID) const;
    void Undo(const std::string& kind, const std::string& partID, int count);
    void Report(const Rank& bought, const std::string& currency) const;

    const PartRules& rules;
    std::multiset<std::string> unconfirmed;
};
