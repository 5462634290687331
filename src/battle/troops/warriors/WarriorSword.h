#pragma once

#include "battle/troops/sight/ViewBoundArea.h"
#include "battle/troops/warriors/WarriorController.h"

/// One warrior of a troop, whatever he fights with: a figure, a weapon, a pair of eyes and a mind.
class WarriorSword final : public Tracked, public IWeapon {
public:
    /// The data outlives him. A figure without a "RootWeapon" marches and falls, but never fights.
    WarriorSword(int idSource, const Ref<Node>& rootModel, const Ref<Node>& troopModel,
                 const WarriorSwordData& data);

    bool IsAlive() const { return isAlive; }
    const Ref<Node>& RootModel() const { return rootModel; }
    /// Null for one who never fights.
    Troops::WarriorController* Controller() { return arms ? &arms->controller : nullptr; }

    /// He starts with his weapon charged.
    void Activate(const OwnerFilter& enemies, Side side) override;
    void Activate(Side side) { Activate(OpponentsOf(side), side); }
    void Deactivate() override;
    void Fire(Vec3 targetPos) override;
    void AddPerk(const PerkData& perkData) override;
    void Die(Vec3 posHit, const ImpactData& impactData);

private:
    struct Arms {
        WarriorWeapon weapon;
        ViewBoundArea view;
        Troops::WarriorController controller;

        Arms(int idSource, const Ref<Node>& hand, const Ref<Node>& troopModel, const WarriorSwordData& data)
            : weapon(idSource, hand, data.weaponData), view(data.viewBoundData, hand),
              controller(data.warriorControllData, weapon, view, troopModel) {}
    };

    const WarriorSwordData& data;
    Ref<Node> rootModel;
    std::optional<Arms> arms;
    bool isAlive = true;
};
