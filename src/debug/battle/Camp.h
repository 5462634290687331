#pragma once

#include "app/states/StateGameBase.h"
#include "engine/fields/Fields.h"
#include "player/fights/ModeBattle.h"
#include "player/profile/CommanderInfo.h"

class StateOrvikBattle;
class TopMenuUI;

/// Takes the lobby's place where only the battles matter. It shows nothing, and does what it is told.
class Camp : public StateGameBase {
public:
    /// What a player has gained by a number of wins.
    struct Gift {
        int wins = 0;
        std::vector<std::string> troops;
        std::vector<int> walls; ///< The places that get a palisade.
        FIELDS(wins, troops, walls)
    };

    using StateGameBase::StateGameBase;

    /// From now on the loading and every battle lead to a camp.
    static Ref<Camp> Pitch(Game& game);

    bool IsCurrent() const { return game->StateControllerGame.IsState<Camp>(); }
    CommanderInfo& Player() const;
    /// Null before the first attack.
    Ref<TopMenuUI> Bar() const;

    void HandOut(const std::vector<Gift>& gifts) const;
    /// Puts all parts into their slots, and buys every rank that the gold pays for.
    void BuyRanks() const;
    /// Holds a video ready for the offers after the battle.
    void LoadVideo() const;
    Ref<StateOrvikBattle> Attack(const std::string& enemyID, int idFight,
                                 ModeBattle mode = ModeBattle::Classic);

private:
    Owned<TopMenuUI> bar;
};
