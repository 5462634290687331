#pragma once

#include "battle/troops/BaseTroop.h"
#include "engine/scene/OwnNode.h"

class CapturerColony;
class CommanderTroop;
class DamageWarriorSystem;
class MasterWarriors;
class NavigatorTroop;
class TroopRender;

/// One squad. Its lookout says when to march and when to stand, its navigator feels the way, each warrior
/// fights for himself, and as its health falls so do they. When all have fallen it raises `onRelease`, for
/// its owner to let go of it. README.md shows how the pieces meet.
class Troop final : public BaseTroop {
public:
    /// Takes over the model, and waits for `Activate`. It needs a `SideComponent` to have a side, and an
    /// engine to move: see `Station` and `Mobilize`.
    Troop(std::string kind, const Ref<Node>& model, SharedTroopData data, Side side,
          bool collectStats = false);
    ~Troop() override;

    /// Gives it the components of a troop that stays where it is, as on a wall.
    void Station(Side side);
    /// Gives it those of a troop that marches.
    void Mobilize(Side side);

    /// The first time it takes a second to appear; after a `Deactivate` it goes on at once.
    void Activate() override;
    void Deactivate() override;

    void Cheer() override;
    void Shield() override;
    bool IsFire() const override;
    void ShowPower(std::string_view enemyKind, const TroopData& enemy) override;
    void HidePower() override;

    Ref<CapturerColony> CaptureColony() const override;
    Ref<MasterWarriors> Warriors() const;

    bool CollectsStats() const { return collectStats; }

private:
    void JoinBattle();
    Routine LeaveLandingPlace();
    void Fight();
    void LookOut();
    void March();
    void Halt();
    void Steer(bool canMove, Vec3 nextPoint);
    Routine UpdateSpeedWarriors();
    void OnHealth(float amount);
    void Fall();
    void AfterDeath();

    OwnNode model;
    bool collectStats;
    float lastHealth = 0;
    Vec3 landingPlace{0};
    Owned<TroopRender> render;
    Owned<MasterWarriors> masterWeapons;
    Owned<DamageWarriorSystem> damageSystem;
    Owned<NavigatorTroop> navigator;
    Owned<CommanderTroop> commander;
    Owned<CapturerColony> capturer;
    Task updateSpeedWarriors, leaving;
};
