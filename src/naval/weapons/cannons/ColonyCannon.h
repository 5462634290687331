#pragma once

#include "battle/UnitContracts.h"
#include "foundation/entity/Health.h"
#include "naval/weapons/cannons/ColonyCannonData.h"

class Cannon;
class CrewCannon;

namespace Tessaron {

class ColonyCannonRender;

/// A gun on a numbered place of an island. It is in `ObjectCollect` while it is active, and counts as dead
/// whenever it is not.
class ColonyCannon final : public Tracked, public ISide, public IIntID, public IDie, public ITransform {
public:
    enum class State { None, Life, Die };

    const std::string NameKey;
    const int NumPlace;
    ::Health Health;
    /// When its death has been shown.
    Event<> onDie;

    /// The model is a copy of "naval/IslandCannon", and stays the caller's. A preview has no gun and no crew,
    /// and never dies.
    ColonyCannon(int idSource, const Ref<Node>& rootModel, const ColonyCannonData& data, Side side,
                 int numPlace, bool preview);
    ~ColonyCannon() override;

    Side GetSide() const override { return side; }
    int ID() const override { return id; }
    bool IsDie() const override { return state != State::Life; }
    Ref<Node> Transform() const override { return root; }
    const PartList& Parts() const { return parts; }

    /// A preview is seen faintly.
    void Show(bool preview);
    void Hide();

    /// It spares that side.
    void Activate(Side spared);
    void Deactivate();
    void Fire(Vec3 targetPos);

private:
    void Man(const ColonyCannonData& data);
    void OnHealth(float amount);

    Ref<Node> root;
    const int id;
    const Side side;
    const PartTags enemyParts;
    State state = State::None;
    PartList parts;
    Owned<ColonyCannonRender> render;
    Owned<Cannon> cannon;
    Owned<CrewCannon> crew;
};

} // namespace Tessaron
