#pragma once

#include "battle/sides/BattleStatistics.h"
#include "battle/sides/OrvikBattlePlayerData.h"
#include "battle/sides/ViewBattlefield.h"
#include "battle/sides/cards/TroopsBuider.h"

class ITimerBattle;

/// One side of a troop battle: its people, the three cards in its hand, and the count of what it did.
/// All of it can still be read after `Destroy`.
class OrvikBattlePlayer : public Tracked {
public:
    using Statistics = BattleStatistics;

    Statistics StatisticsFight;
    Owned<PeopleCounter> People;
    const int Rank;
    const ::Side Side;
    ViewBattlefield View;
    Owned<OrvikCollectorPeople> CollectorPeople;
    Owned<TroopsBuider> Builder;
    /// With the kind, after every `BuyTroop` that built one.
    Event<const std::string&> onBuyShip;
    const Ref<ITimerBattle> battlePlayer;

    /// Takes over `root`, which carries the `BattlePlayerRenderSettings`. A kind without a price is logged
    /// and left out.
    OrvikBattlePlayer(Ref<Node> root, OrvikBattlePlayerData data, Ref<ITimerBattle> timer, int rank,
                      bool collectStats);

    const OrvikBattlePlayerData& Data() const { return data; }
    const std::vector<std::string>& GetKindShips() const { return data.kindUnits; }
    const Ref<Node>& GetMyBeach() const { return Side == ::Side::First ? View.BeachSide1 : View.BeachSide2; }
    const Ref<Node>& GetEnemyBeach() const {
        return Side == ::Side::First ? View.BeachSide2 : View.BeachSide1;
    }

    /// Shows the people and the cards. The collector is started apart from this.
    void Activate();
    void Deactivate();
    void Destroy();
    void Dispose() { onBuyShip.Clear(); }

    /// Whether a card of that kind is in its hand.
    bool isHaveTroop(std::string_view kind) const;
    /// Endless for a kind without a price.
    float CostTroop(std::string_view kind) const;
    /// Rounds the people up, so `BuyTroop` may still find them short.
    bool CanBuyTroop(std::string_view kind) const;
    /// The size of the room that a purchase needs.
    static Vec3 WalkTroop(std::string_view kind);
    /// That room around a point, at the height of the beach.
    Bounds PlacementBox(Vec3 point, std::string_view kind) const;
    /// `Second` may place anywhere; `First` where no troop touches the box.
    bool IsCanSpawnTroopThePlace(Vec3 point, std::string_view kind) const;
    /// Answers whether the troop was built. Only then it is paid and counted, and its card swapped.
    bool BuyTroop(std::string kind, Vec3 position);
    void ShowDemoBuildTroop() { Builder->ShowDemoBuild(); }

private:
    void DealCards();
    void AddCard(const std::string& kind);
    void OnTroopBuilt(const std::string& kind);

    OrvikBattlePlayerData data;
    OwnNode root;
    /// The kinds that can come into its hand: each once, in lower case, and with a price.
    std::vector<std::string> deck;
    bool isActivate = false;
};
