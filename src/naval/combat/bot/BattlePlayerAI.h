#pragma once

#include "battle/ai/StagedOpponent.h"
#include "naval/combat/bot/DefenceChoice.h"

namespace Tessaron {

class AttackWave;

/// The opponent at sea. `DefenceChoice` and `AttackWave` say what it wants; here it waits, and buys.
class BattlePlayerAI : public StagedOpponent {
public:
    Temperament habits;

    BattlePlayerAI(BattlePlayerAIData data, Ref<BattlePlayer> player);

    /// Meets the enemies in its half, round after round, until it is stopped.
    Routine DeffenceBaseTask();
    /// One wave of that many ships. It ends early where no kind fits, or a tower sweeps its lane.
    Routine AttackBeachTask(int countShip);
    /// Sends a ship at every pickup that none sails towards. Its strategy does not start this.
    Routine PickupBattleBonus();

private:
    static constexpr double waitOneSec = 1.4;

    Routine DefenceBaseTask() override { return DeffenceBaseTask(); }
    Routine AttackEnemyBaseTask(int count) override { return AttackBeachTask(count); }

    Routine Meet(Ref<IShip> threat);
    Routine SaveUpFor(std::string kind, Ref<IShip> threat, bool eagerly);
    /// Answers whether there was room.
    bool LaunchBeside(const Ref<IShip>& threat, const DefenceAnswer& answer);

    Routine WaitForPrice(std::string kind, AttackWave wave);
    Vec3 LaunchPoint(float x, Vec3 size) const;

    Ref<BattlePlayer> player;
    Lookout lookout;
    /// How long it has saved up in this round of its defence, for all threats together.
    double secondsWaited = 0;
    bool roundIsOver = false;
};

} // namespace Tessaron
