#pragma once

#include "battle/troops/guns/ShipCannon.h"
#include "battle/troops/towers/CrewRotateTower.h"
#include "battle/troops/towers/LinkorTowerRender.h"

/// The neutral tower of the tower battle: a head that sweeps round, with guns that fire at what they meet. It
/// is in `ObjectCollect` while it lives. A model without the head is logged, and only its guns work.
class RotateCannonTower final : public Tracked, public ITransform, public ISide, public IIntID {
public:
    /// Its shells carry `idSource`; the tower has an id of its own.
    RotateCannonTower(int idSource, const Ref<Node>& model, const TowerData& data);

    /// The head.
    Ref<Node> Transform() const override { return render ? render->Transform() : nullptr; }
    Side GetSide() const override { return Side::None; }
    int ID() const override { return id; }
    Bounds WalkSize() const;
    bool IsClockDirRotate() const { return crew && crew->rotateSpeed > 0; }
    bool CanFire() const { return crew && crew->CanFire(); }

    /// It spares that side; for `None` it fires at both.
    void Activate(Side side, float startAngle = 0);
    void Deactivate();
    void AddPerk(const PerkData& perkData);

private:
    TowerData data;
    int id;
    ShipCannon::List cannons;
    Owned<LinkorTowerRender> render;
    Owned<CrewRotateTower> crew;
};
