#pragma once

#include "engine/scene/Node.h"
#include "engine/tweens/Curve.h"
#include "foundation/spawn/SourceSpawnData.h"

struct SwordData {
    float damage = 0;
    float wallDamage = 0;
    float maxDistanceFly = 0; ///< The reach.
    std::string material;

    FIELDS(damage, wallDamage, maxDistanceFly, material)
};

struct SourceHandAttackData : SourceSpawnData {
    bool useSource = false;
    SwordData swordData;

    FIELDS_AFTER(SourceSpawnData, useSource, swordData)
};

struct BulletData {
    float wallDamage = 0;
    float mass = 0; ///< The damage.
    float maxDistanceFly = 0;
    std::string material;
    /// Over the share of the way, how far the flight has turned from the muzzle's direction to the target's.
    Curve curveGravity;
    Vec3 gravity = Math::up; ///< Where it bends to once it is past the target.
    float timeIntervalRaycast = 0.1f;
    Vec3 offsetTarget{0, -2, 0};
    bool isGravity = false;

    FIELDS(wallDamage, mass, maxDistanceFly, material, curveGravity, gravity, timeIntervalRaycast,
           offsetTarget, isGravity)
};

struct SourceBulletData : SourceSpawnData {
    std::string id; ///< Sources of one id share their missiles.
    bool useSource = true;
    Ref<Node> model;
    float startForce = 0;   ///< The speed of the flight.
    bool viewShell = false; ///< The next missile is seen lying ready.
    bool pooling = false;
    BulletData bulletData;
    int SpeedReloadRank = 0;

    FIELDS_AFTER(SourceSpawnData, id, useSource, model, startForce, viewShell, pooling, bulletData,
                 SpeedReloadRank)
};

struct CannonballData {
    float mass = 0;           ///< The damage.
    float maxDistanceFly = 0; ///< Counted over the ground.
    std::string material;
    /// Over the share of the way, how far the flight has turned from the muzzle's direction to the target's.
    Curve curveGravity;
    Vec3 gravity = Math::up; ///< Where it bends to once it is past the target.
    float timeIntervalRaycast = 0.1f;
    bool isGravity = false;

    FIELDS(mass, maxDistanceFly, material, curveGravity, gravity, timeIntervalRaycast, isGravity)
};

struct SourceCannonballData : SourceSpawnData {
    std::string id;        ///< Sources of one id share their shells.
    bool useSource = true; ///< Without it the cannon throws flame.
    Ref<Node> cannonballModel;
    float startForce = 0;   ///< The speed of the flight.
    bool viewShell = false; ///< The next shell is seen lying on the first muzzle, and only that one fires.
    bool pooling = false;
    CannonballData cannonballData;

    FIELDS_AFTER(SourceSpawnData, id, useSource, cannonballModel, startForce, viewShell, pooling,
                 cannonballData)
};

struct FlameData {
    float damage = 0;
    float maxDistanceFly = 0;
    std::string material;

    FIELDS(damage, maxDistanceFly, material)
};

struct SourceFlameData : SourceSpawnData {
    bool useSource = false;
    Ref<Node> model;
    bool pooling = false;
    FlameData flameData;

    FIELDS_AFTER(SourceSpawnData, useSource, model, pooling, flameData)
};
