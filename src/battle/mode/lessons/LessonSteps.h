#pragma once

#include "battle/mode/lessons/LessonStepsBase.h"
#include "engine/core/Math.h"

#include <optional>
#include <string>

class BattleTroopsMode;

/// The routines that the script of a lesson is put together from.
class LessonSteps final : public LessonStepsBase {
public:
    explicit LessonSteps(const Ref<BattleTroopsMode>& mode);

    // Moves of the script.
    Routine MakePauseTroop(Side side);
    Routine MakeUnpauseTroop(Side side);
    /// Holds all squads of the enemy as soon as one of them is half-way to the player's houses.
    Routine HaltEnemyHalfway();
    /// `count` times, gives the side the people for a squad and buys it on its free place nearest to `pos`,
    /// if it has one. With `pause` all its squads stand still afterwards.
    Routine MakeBuildTroop(std::string kind, Side side, Vec3 pos, int count = 1, bool pause = false);

    // Conditions: each ends when it holds.
    /// The player has so many squads of that kind on the field, or lacks their card.
    Routine ValidBuildShip(std::string kind, int count = 1);
    /// The player has more squads of that kind than the enemy.
    Routine Stage1StartWave2(std::string kind);
    /// That side holds no house any more.
    Routine ValidDestroyBuildingOnIsland(Side side);
    /// That side has so many squads fewer than when the routine began.
    Routine ValidDestroyShip(int count, Side side);

    /// Moves a box from `start` along `step` until neither a squad nor a tower stands in it, and answers its
    /// middle; nothing once that has left `respawnArea`.
    static std::optional<Vec3> FindEmptyZoneForAttack(Vec3 start, Vec3 step, const Bounds& respawnArea,
                                                      Vec3 zoneExtents);

private:
    Ref<BattleTroopsMode> mode;
};
