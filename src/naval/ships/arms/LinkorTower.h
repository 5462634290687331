#pragma once

#include "battle/troops/guns/ShipCannon.h"
#include "naval/ships/PartData.h"
#include "naval/weapons/cannons/CrewTower.h"

namespace Tessaron {

/// A tower whose crew turns it to the enemy, while its cannons fire at what comes before their muzzles.
class LinkorTower final : public Tracked {
public:
    /// `model` is the node that turns; its parent is the mount, from which the crew looks.
    LinkorTower(int idSource, const Ref<Node>& model, const LinkorTowerData& data);

    const LinkorTowerRender& Render() const { return *render; }

    void Activate(const OwnerFilter& enemies, Side side);
    void Deactivate();
    /// Drops the reloads that are under way.
    void Restart();
    void AddPerk(const PerkData& perkData);

private:
    PartTags enemyParts;
    OwnedList<ShipCannon> cannons;
    Owned<LinkorTowerRender> render;
    Owned<CrewTower> crew;
};

} // namespace Tessaron
