#pragma once

#include "naval/combat/bot/Lookout.h"
#include "naval/combat/bot/Temperament.h"

namespace Tessaron {

/// The lane of one attack, and the choice of each ship for it: gun ships where an island cannon stands in the
/// way, a repair boat for ships at home, capture ships where the coast is empty. It buys nothing itself.
class AttackWave {
public:
    /// The lane lies at `x`, or beside the tower that stands in it.
    AttackWave(Ref<BattlePlayer> player, const Temperament& habits, float x);

    /// Also settles `LaunchX`. Of several kinds that fit, the one thought of last is taken.
    std::optional<std::string> ChooseKind();
    /// It is kept from ship to ship.
    float LaunchX() const { return launchX; }
    /// Whether an enemy with broadsides sails beside the lane, more than that far from the beach.
    bool IsFlanked(float beyond = -1) const;

private:
    void DodgeTower();
    /// Moves the lane's point `there` from the ship, or `back` where that would leave the beach.
    void StepAside(const Ref<IShip>& ship, float there, float back);
    void ChooseGunShip();
    void ChooseRepairBoat();
    void ChooseCaptureShip();
    bool IsWorthWaitingFor(const char* kind, const BaseConditionBot& condition) const;
    Lookout::EmptyZone EmptyCoast(float halfWidth) const;

    Ref<BattlePlayer> player;
    Lookout lookout;
    Temperament habits;
    Bounds beach;
    Vec3 posSpawn;
    float launchX;
    /// They stay where the wave began, also when `posSpawn` moves.
    Bounds way, nearWay, leftFlank, rightFlank;
    std::optional<std::string> chosen;
};

} // namespace Tessaron
