#pragma once

#include "battle/IUnit.h"
#include "foundation/entity/Health.h"

class CapturerColony;
class SideComponent;

/// Who a squad or a ship is, where it stands and how it fares: all that does not depend on what it is made
/// of.
class BaseUnit : public Tracked, public virtual IUnit {
public:
    enum class State { None, Spawn, Life, Die };

    Event<> onDie;
    float TimeShield = 0;

    int ID() const override { return id; }
    const std::string& Kind() const override { return kind; }
    const std::set<std::string>& Tags() const override { return tags; }
    const PartList& Parts() const override { return parts; }
    Ref<Node> Transform() const override { return body; }
    Bounds WalkSize() const override;
    Entity& GetEntity() override { return entity; }

    /// The side is that of the entity's `SideComponent`; without one it is `None` and stays so.
    Side GetSide() const override;
    void SetSide(Side side);

    State GetState() const { return state; }
    bool IsActive() const override { return isActive; }
    bool IsDie() const override { return state == State::Die || state == State::None; }
    const Ref<Health>& GetHealth() const { return health; }
    float HealthAmount() const { return health->Amount.Get(); }
    float Health01() const { return health->Amount01(); }
    /// Null for a unit that takes no colonies.
    virtual Ref<CapturerColony> CaptureColony() const { return {}; }
    bool IsCapturing() const;

    void Die() override;
    void Repair(float amount) override;

    void SetParent(const Ref<Node>&) override {}

protected:
    /// Its tags are `tag` and the name of that side, for good. The `body` is the model or a node below it.
    BaseUnit(std::string kind, std::string tag, Side side, const Node& model, Ref<Node> body,
             Vec3 walkExtents);

    const Ref<Node> body;
    Entity entity;
    Ref<Health> health;
    State state = State::None;
    bool isActive = false;

private:
    SideComponent* FindSide() const;

    const int id;
    const std::string kind;
    const std::set<std::string> tags;
    const PartList parts;
    mutable Ref<SideComponent> sideComp;
    mutable Bounds walkSize;
};
