#pragma once

#include "battle/troops/ITroop.h"
#include "battle/troops/TroopData.h"
#include "battle/troops/TroopStats.h"
#include "foundation/entity/Health.h"

class SideComponent;

/// Who a troop is, where it stands and how it fares: all that does not depend on what it is made of.
class BaseTroop : public Tracked, public ITroop {
public:
    enum class State { None, Spawn, Life, Die };
    using Stats = TroopStats;

    Event<> onDie;
    float TimeShield = 0;

    int ID() const override { return id; }
    const std::string& Kind() const override { return kind; }
    const std::set<std::string>& Tags() const override { return tags; }
    const PartList& Parts() const override { return parts; }
    Ref<Node> Transform() const override { return body; }
    Bounds WalkSize() const override;
    Entity& GetEntity() override { return entity; }
    const TroopData& Data() const { return *data; }
    /// A squad keeps no count of its hits.
    const std::optional<Stats>& GetStats() const { return stats; }

    /// The side is that of the entity's `SideComponent`; without one it is `None` and stays so.
    Side GetSide() const override;
    void SetSide(Side side);

    State GetState() const { return state; }
    bool IsActive() const override { return isActive; }
    bool IsDie() const override { return state == State::Die || state == State::None; }
    float HealthAmount() const { return health ? health->Amount.Get() : 0; }
    float Health01() const { return health ? health->Amount01() : 0; }
    void Die() override;
    void Repair(float amount) override;

    const std::string& AttackMaterial() const override { return data->AttackMaterial(kind); }
    float GetPower(std::string_view enemyKind, const TroopData& enemy) const override;

    void SetParent(const Ref<Node>&) override {}

protected:
    BaseTroop(std::string kind, const Node& model, SharedTroopData data, Side side);

    /// Lets go of its components and its parts.
    void Disband();

    const SharedTroopData data;
    const Ref<Node> body;
    Entity entity;
    const Ref<Health> health;
    State state = State::None;
    bool isActive = false;
    std::optional<Stats> stats;

private:
    SideComponent* FindSide() const;

    const int id;
    const std::string kind;
    const std::set<std::string> tags;
    PartList parts;
    mutable Ref<SideComponent> sideComp;
    mutable Bounds walkSize;
};
