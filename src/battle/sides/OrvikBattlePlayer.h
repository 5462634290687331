#pragma once

#include "battle/sides/BattleSide.h"
#include "battle/sides/OrvikBattlePlayerData.h"
#include "battle/sides/ViewBattlefield.h"
#include "battle/sides/cards/TroopsBuider.h"

/// One side of a troop battle, with the three cards in its hand.
class OrvikBattlePlayer : public BattleSide {
public:
    ViewBattlefield View;
    Owned<TroopsBuider> Builder;

    /// Takes over `root`, which carries the `BattlePlayerRenderSettings`. A kind without a price is logged
    /// and left out.
    OrvikBattlePlayer(Ref<Node> root, OrvikBattlePlayerData data, Ref<ITimerBattle> timer, int rank,
                      bool collectStats);

    const OrvikBattlePlayerData& Data() const { return data; }
    const std::vector<std::string>& GetKindShips() const override { return data.kindUnits; }
    const Ref<Node>& GetMyBeach() const { return Side == ::Side::First ? View.BeachSide1 : View.BeachSide2; }
    const Ref<Node>& GetEnemyBeach() const {
        return Side == ::Side::First ? View.BeachSide2 : View.BeachSide1;
    }

    /// Whether a card of that kind is in its hand.
    bool isHaveTroop(std::string_view kind) const;
    /// Endless for a kind without a price.
    float CostTroop(std::string_view kind) const;
    /// Rounds the people up, so `BuyTroop` may still find them short.
    bool CanBuyTroop(std::string_view kind) const;
    /// The size of the room that a purchase needs.
    static Vec3 WalkTroop(std::string_view kind);
    /// The room that a troop of that kind needs around a point, at the height of the beach.
    Bounds PlacementBox(Vec3 point, std::string_view kind) const;
    /// `Second` may place anywhere; `First` where no troop touches the box.
    bool IsCanSpawnTroopThePlace(Vec3 point, std::string_view kind) const;
    /// Answers whether the troop was built. Only then it is paid and counted, and its card swapped.
    bool BuyTroop(std::string kind, Vec3 position);
    void ShowDemoBuildTroop() { Builder->ShowDemoBuild(); }

private:
    void ActivateCards() override { Builder->Activate(); }
    void DeactivateCards() override { Builder->Deactivate(); }
    void DealCards();
    void AddCard(const std::string& kind);
    void OnTroopBuilt(const std::string& kind);

    OrvikBattlePlayerData data;
    /// The kinds that can come into its hand: each once, in lower case, and with a price.
    std::vector<std::string> deck;
};
