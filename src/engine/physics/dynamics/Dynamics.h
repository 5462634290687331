#pragma once

#include "engine/core/Ref.h"

#include <map>
#include <memory>

class CharacterJoint;
class Rigidbody;
class SimulatedBody;
class SimulatedJoint;
class SimulatedObstacle;
struct SimulatedWorld;

/// Moves the rigid bodies. It comes to be with the first of them, and of the other colliders it knows only
/// those that a body is near: a game without bodies pays nothing.
class Dynamics : public Tracked {
public:
    Dynamics();
    ~Dynamics() override;

    /// They take part for as long as they are live.
    void Add(Rigidbody& body);
    void Add(CharacterJoint& joint);

private:
    template <class Source, class Simulated> struct Entry {
        Ref<Source> source;
        std::unique_ptr<Simulated> simulated;
    };

    void Step(float seconds);
    void DropTheGone();
    void MakeTheNew();
    void FindObstacles(float seconds);
    SimulatedBody* Find(const Ref<Rigidbody>& body) const;

    // By the ids of their components; each must end before those above it.
    std::unique_ptr<SimulatedWorld> world;
    std::map<int, std::unique_ptr<SimulatedObstacle>> obstacles;
    std::map<int, Entry<Rigidbody, SimulatedBody>> bodies;
    std::map<int, Entry<CharacterJoint, SimulatedJoint>> joints;
};
