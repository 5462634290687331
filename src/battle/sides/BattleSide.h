#pragma once

#include "battle/sides/BattleStatistics.h"
#include "battle/sides/people/OrvikCollectorPeople.h"
#include "battle/sides/people/PeopleCounter.h"
#include "engine/scene/OwnNode.h"

class BattlePlayerRenderSettings;
class ITimerBattle;

/// One side of a battle, on land or at sea: its people, and the count of what it did. What it buys with them
/// is added by the kind of battle.
class BattleSide : public Tracked {
public:
    using Statistics = BattleStatistics;

    Statistics StatisticsFight;
    Owned<PeopleCounter> People;
    const int Rank;
    const ::Side Side;
    Owned<OrvikCollectorPeople> CollectorPeople;
    /// With the kind, after every purchase by code that built a unit.
    Event<const std::string&> onBuyShip;
    const Ref<ITimerBattle> battlePlayer;

    virtual const std::vector<std::string>& GetKindShips() const = 0;

    /// Shows the people and the cards. The collector is started apart from this.
    void Activate();
    void Deactivate();

protected:
    /// A purchase needs this much more room than its unit.
    static constexpr float elbowRoom = 1.3f;

    struct Means {
        ::Side side;
        const PeopleCounterData& counter;
        const CollectorPeopleData& collector;
        const std::string& canvasName;
    };

    /// Takes over `root`, which carries the `BattlePlayerRenderSettings`.
    BattleSide(Ref<Node> root, const Means& means, Ref<ITimerBattle> timer, int rank);

    const BattlePlayerRenderSettings& Templates() const;
    bool IsActivate() const { return isActivate; }
    /// Rounds the people up, so the purchase itself may still find them short.
    bool CanPay(float price) const { return std::ceil(People->Amount()) >= price; }

    virtual void ActivateCards() = 0;
    virtual void DeactivateCards() = 0;

private:
    OwnNode root;
    bool isActivate = false;
};
