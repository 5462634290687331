#pragma once

#include "battle/troops/guns/Cannon.h"
#include "battle/troops/guns/CrewCannon.h"

/// On the node "Crew" of a gun: multiplies the reach of its view.
class ViewDistanceMult : public Component {
public:
    float amount = 1;

    void Fields(FieldVisitor& v) override;
};

/// A cannon with its crew, on a node with the children "RootWeapon" and "Crew". The crew looks along one ray,
/// straight ahead of its node. A child that is missing is warned of, and the gun does without.
class ShipCannon : public Tracked, public IWeapon {
public:
    using List = OwnedList<ShipCannon>;

    ShipCannon(int idSource, const Ref<Node>& rootModel, const ShipCannonData& data);

    /// One for each active node below `model` that has the name which the data gives.
    static List AllOn(int idSource, const Node& model, const ShipCannonData& data);

    /// Also charges the cannon.
    void Activate(const OwnerFilter& enemies, Side) override;
    void Deactivate() override;
    void Fire(Vec3 targetPos) override;
    void AddPerk(const PerkData& perkData) override;
    /// Drops a reload that is under way.
    void Restart();

protected:
    /// Makes the view of the crew from its node.
    using ViewMaker = std::function<Owned<IViewArea>(const Ref<Node>& lookout)>;

    ShipCannon(int idSource, const Ref<Node>& rootModel, const EnemyData& enemy, const CannonData& cannonData,
               const CrewCannonData& crewData, const ViewMaker& makeView);

private:
    PartTags enemyParts;
    Owned<Cannon> cannon;
    Owned<CrewCannon> crew;
};
