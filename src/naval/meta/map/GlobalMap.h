#pragma once

#include "naval/meta/map/CameraRig.h"
#include "naval/meta/map/MapIslands.h"

#include <map>

namespace Tessaron {

/// The naval campaign as a chain of islands on numbered points. Two locations are laid out: the one that
/// holds the player's point, and the next.
class GlobalMap : public Tracked {
public:
    GlobalMap(GlobalMapData data, int currentPlayerPointNumber);
    ~GlobalMap() override;

    void CreatePlayerIsland(int currentMyIsland);
    /// On every point beyond that one.
    void CreateIslandsEnemy(int currentMyIsland);
    void CreateCamera(int currentMyIsland);

    int CurrentNumber() const { return currentNumber; }
    /// Throws `Absent` for a number that is not laid out.
    Vec3 GetPoint(int number) const;
    /// Null where no enemy island was put.
    Ref<EnemyIsland> Get(int number) const;
    Ref<PlayerIsland> Player() const { return player; }
    MapAttackSettings& AttackMarker() const { return *renderAttack; }

    // With no island ahead, `Attack` and `Win` do nothing.
    void Attack();
    void Win();
    void Fail();

    void Show() { world->SetActive(true); }
    void Hide() { world->SetActive(false); }

private:
    void LayOut(const Location& location, Vec3 position, int& lastNumber);
    void LookAtIsland(int number);
    void EndFightAt(Vec3 point);

    const GlobalMapData data;
    int currentNumber;
    OwnNode world;
    std::vector<Ref<PointData>> points;
    Owned<PlayerIsland> player;
    OwnedList<EnemyIsland> enemies;
    std::map<int, Ref<EnemyIsland>> enemyOfPoint;
    Owned<CameraRig> camera;
    Ref<MapAttackSettings> renderAttack;
    const Vec3 oldGravity;
};

} // namespace Tessaron
