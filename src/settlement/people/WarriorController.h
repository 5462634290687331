#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Node.h"

class Animator;
class NavAgent;

/// A place on the square in front of the castle.
class FormationPoint : public Component {
public:
    /// A warrior stands here or is on his way.
    bool isBusy = false;
};

namespace Settlement {

/// A warrior who is only to be looked at: he marches from the castle to his place on the square.
class WarriorController : public Component {
public:
    Required<Animator> animator;
    /// He has been taken from the pool.
    bool VisibleState = false;

    void Fields(FieldVisitor& v) override;
    void Awake() override;

    /// One who cannot get there frees the point and goes back into the pool.
    void SetFormationTarget(const Ref<FormationPoint>& point);
    /// Faces the viewer and stands.
    void StandAtAttention();
    void ResetWarrior();

private:
    Routine March(Ref<FormationPoint> point);

    Ref<NavAgent> agent;
};

} // namespace Settlement
