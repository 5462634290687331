/*
 * Drives a group of like guns as one armament of the ship. The base constructor makes a gun for
 * each node it is given, and each order that reaches the battery is passed on to its guns one
 * after another. The derived classes choose the type of gun and the field of the data that names
 * its nodes, which `NodesNamed` then finds on the model. A name that matches no node gives an
 * empty battery, whose orders do nothing.
 */
#pragma once

#include "battle/troops/guns/ShipCannon.h"
#include "foundation/entity/ComponentEntity.h"
#include "naval/ships/arms/IArmament.h"
#include "naval/ships/arms/LinkorTower.h"
#include "naval/ships/arms/ShipFiregun.h"

namespace Tessaron {

/// Guns of one kind that are driven together, and fire at whatever has another side.
template <class Gun> class Battery : public ComponentEntity, public IArmament {
public:
    const OwnedList<Gun>& Guns() const { return guns; }

    void Restart() override {
        for (const auto& gun : guns)
            gun->Restart();
    }
    void Activate(Side side) override {
        // The ship hands over its own side; the guns need the filter of its opponents as well, so
        // it is derived here.
        for (const auto& gun : guns)
            gun->Activate(OpponentsOf(side), side);
    }
    void Deactivate() override {
        for (const auto& gun : guns)
            gun->Deactivate();
    }
    void AddPerk(const PerkData& perkData) override {
        for (const auto& gun : guns)
            gun->AddPerk(perkData);
    }

protected:
    /// One gun on each of the nodes. Their shots carry `idSource`.
    template <class Data> Battery(int idSource, const std::vector<Ref<Node>>& nodes, const Data& data) {
        for (const auto& node : nodes)
            guns.push_back(Make<Gun>(idSource, node, data));
    }

private:
    OwnedList<Gun> guns;
};

class MasterCannons final : public Battery<ShipCannon> {
public:
    MasterCannons(int idSource, const Node& model, const ShipCannonData& data)
        : Battery(idSource, NodesNamed(model, data.nameCannonObject), data) {}
};

class MasterFireguns final : public Battery<ShipFiregun> {
public:
    MasterFireguns(int idSource, const Node& model, const ShipFiregunData& data)
        : Battery(idSource, NodesNamed(model, data.nameCannonObject), data) {}
};

class MasterTowers final : public Battery<LinkorTower> {
public:
    MasterTowers(int idSource, const Node& model, const LinkorTowerData& data)
        : Battery(idSource, NodesNamed(model, data.nameTowerObject), data) {}
    /// Only that one tower.
    MasterTowers(int idSource, const LinkorTowerData& data, const Ref<Node>& tower)
        : Battery(idSource, {tower}, data) {}
};

} // namespace Tessaron
