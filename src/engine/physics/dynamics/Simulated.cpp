/*
 * Wraps Bullet's objects so that constructing one adds it to the world and destroying it takes it
 * out. A body's origin in Bullet is its centre of mass, whereas the scene knows the node's origin,
 * so `PlaceInScene` and `GiveToScene` convert between the two. For each frame that moves,
 * `TakeFromScene` runs before the steps and `GiveToScene` after them.
 */
#include "engine/physics/dynamics/Simulated.h"

#include "engine/physics/Physics.h"

namespace {

void SetMaterial(btCollisionObject& object, const PhysicMaterial& material) {
    object.setFriction(material.friction);
    object.setRestitution(material.bounciness);
}

} // namespace

SimulatedObstacle::SimulatedObstacle(SimulatedWorld& world, const Collider& collider)
    : revision(collider.Revision()), world(world), shape(collider, true) {
    // Bullet keeps only a pointer, so the shape has to live as long as the object.
    object.setCollisionShape(shape.shape.get());
    object.setWorldTransform(shape.place);
    SetMaterial(object, collider.physicMaterial);
    world.bullet.addCollisionObject(&object);
}

SimulatedBody::SimulatedBody(SimulatedWorld& world, Rigidbody& source)
    : world(world), source(source), mass(source.mass), colliders(source.Colliders()),
      centerOfMass(
          source.GetNode().InverseTransformDirection(source.CenterOfMass() - source.GetNode().Position())),
      placeGiven(source.GetNode().LocalToWorld()) {
    const btTransform place = PlaceInScene();
    for (const auto& collider : colliders) {
        // The list may move its elements as it grows, but each Bullet shape stays at its own
        // address on the heap, so the pointers in the compound remain valid.
        const auto& part = parts.emplace_back(*collider, false);
        shape.addChildShape(place.inverseTimes(part.place), part.shape.get());
    }
    // Stands in for the inertia of a body without colliders, which has no shape to derive it from.
    btVector3 inertia(mass, mass, mass);
    if (!colliders.empty()) {
        shape.calculateLocalInertia(mass, inertia);
        // One Bullet body has one material, so the first collider's holds for all.
        SetMaterial(body, colliders.front()->physicMaterial);
    }
    // The body was constructed with mass 0, which Bullet treats as static. It needs its real mass
    // before it is added, to be entered as a moving one.
    body.setMassProps(mass, inertia);
    body.setCenterOfMassTransform(place);
    body.setActivationState(DISABLE_DEACTIVATION); // asleep, it would not notice its support going
    world.bullet.addRigidBody(&body);
}

bool SimulatedBody::IsCurrent() const {
    return source && source->IsLive() && source->mass == mass && source->Colliders() == colliders;
}

btTransform SimulatedBody::PlaceInScene() const {
    const Node& node = source->GetNode();
    return ToBullet(node.Position() + node.TransformDirection(centerOfMass), node.Rotation());
}

Bounds SimulatedBody::WorldBounds() const {
    btVector3 min, max;
    // Uses the node's place and not Bullet's, since obstacles are sought before a move made by
    // code is taken over.
    shape.getAabb(PlaceInScene(), min, max);
    return Bounds::Between(FromBullet(min), FromBullet(max));
}

void SimulatedBody::TakeFromScene() {
    // While nobody else has moved the node, Bullet goes on from its own pose, free of the rounding
    // of a conversion there and back.
    if (source->GetNode().LocalToWorld() != placeGiven)
        body.setCenterOfMassTransform(PlaceInScene());
    body.setGravity(ToBullet(source->useGravity ? The<Physics>().gravity : Math::zero));
    body.setDamping(source->drag, source->angularDrag);
    body.setLinearVelocity(ToBullet(source->velocity));
    body.setAngularVelocity(ToBullet(source->angularVelocity));
    // Must follow the setting of the angular velocity, which would overwrite it. The exchange
    // empties the twist, so that it acts once.
    body.applyTorqueImpulse(ToBullet(std::exchange(source->pendingTwist, Math::zero)));
}

void SimulatedBody::GiveToScene() {
    Node& node = source->GetNode();
    const Quat rotation = FromBullet(body.getOrientation());
    node.SetRotation(rotation);
    // With the centre 1 above the node and the body upright, a centre at height 0.5 puts the node
    // at -0.5.
    node.SetPosition(FromBullet(body.getCenterOfMassPosition()) - rotation * centerOfMass);
    // Read back from the node, because the next comparison is for exact equality.
    placeGiven = node.LocalToWorld();
    source->velocity = FromBullet(body.getLinearVelocity());
    source->angularVelocity = FromBullet(body.getAngularVelocity());
}

SimulatedJoint::SimulatedJoint(SimulatedWorld& world, const CharacterJoint& source, SimulatedBody& own,
                               SimulatedBody* other)
    : world(world) {
    const Node& node = source.GetNode();
    const btVector3 axis = ToBullet(Math::Normalized(node.TransformDirection(source.axis)));
    // Bullet twists about x.
    const btTransform place(shortestArcQuat({1, 0, 0}, axis), ToBullet(node.TransformPoint(source.anchor)));
    // Both frames describe the same place in the world, each as seen from its own body, so the
    // present pose is the zero of swing and twist. The ground lies at the origin, where the place
    // needs no conversion.
    constraint = std::make_unique<btConeTwistConstraint>(
        own.body, other ? other->body : ground, own.PlaceInScene().inverseTimes(place),
        other ? other->PlaceInScene().inverseTimes(place) : place);
    const float swing = glm::radians(source.swingLimit);
    // Equal limits for both swing directions make the cone round.
    constraint->setLimit(swing, swing, glm::radians(source.twistLimit));
    // The flag keeps the two linked bodies from colliding with each other.
    world.bullet.addConstraint(constraint.get(), true);
}

bool SimulatedJoint::Holds(const SimulatedBody& body) const {
    return &constraint->getRigidBodyA() == &body.body || &constraint->getRigidBodyB() == &body.body;
}
