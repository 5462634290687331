#pragma once

#include "engine/physics/dynamics/CharacterJoint.h"
#include "engine/physics/dynamics/SimulatedShape.h"

#include <btBulletDynamicsCommon.h>

// Bullet's side of `Dynamics`. Each of these is in the world for as long as it lives.

struct SimulatedWorld {
    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher{&configuration};
    btDbvtBroadphase broadphase;
    btSequentialImpulseConstraintSolver solver;
    btDiscreteDynamicsWorld bullet{&dispatcher, &broadphase, &solver, &configuration};
};

class SimulatedObstacle {
public:
    const unsigned revision;

    SimulatedObstacle(SimulatedWorld& world, const Collider& collider);
    ~SimulatedObstacle() { world.bullet.removeCollisionObject(&object); }

private:
    SimulatedWorld& world;
    SimulatedShape shape;
    btCollisionObject object;
};

class SimulatedBody {
public:
    SimulatedBody(SimulatedWorld& world, Rigidbody& source);
    ~SimulatedBody() { world.bullet.removeRigidBody(&body); }

    /// Whether its component is live, and has the mass and the colliders that this was made from.
    bool IsCurrent() const;
    Bounds WorldBounds() const;
    /// Its speeds, and its place where code has changed that.
    void TakeFromScene();
    void GiveToScene();

private:
    friend class SimulatedJoint;
    btTransform PlaceInScene() const;

    SimulatedWorld& world;
    Ref<Rigidbody> source;
    float mass;
    std::vector<Ref<Collider>> colliders;
    Vec3 centerOfMass; ///< From the node, along its axes.
    Mat4 placeGiven;
    std::vector<SimulatedShape> parts;
    btCompoundShape shape;
    btRigidBody body{0, nullptr, &shape};
};

class SimulatedJoint {
public:
    /// Without another body it hangs on the world.
    SimulatedJoint(SimulatedWorld& world, const CharacterJoint& source, SimulatedBody& own,
                   SimulatedBody* other);
    ~SimulatedJoint() { world.bullet.removeConstraint(constraint.get()); }

    bool Holds(const SimulatedBody& body) const;

private:
    SimulatedWorld& world;
    btRigidBody ground{0, nullptr, nullptr};
    std::unique_ptr<btConeTwistConstraint> constraint;
};
