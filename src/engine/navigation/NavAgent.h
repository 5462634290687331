#pragma once

#include "engine/scene/Node.h"

#include <deque>

/// Walks its node over the surface it stands on, round the obstacles. Agents pass through each other.
class NavAgent : public Component {
public:
    float speed = 1;
    /// Degrees a second; 0 leaves the turning to somebody else.
    float turnSpeed = 540;
    float stoppingDistance = 0;
    /// Waits, and keeps its path.
    bool isStopped = false;

    void Fields(FieldVisitor& v) override;
    void Update() override;
    void OnDisable() override { ResetPath(); }

    bool IsOnSurface() const;
    /// False off the surface. The way is found in the agent's next update.
    bool SetDestination(Vec3 point);
    void ResetPath();
    bool PathPending() const { return pending.has_value(); }
    bool HasPath() const { return !corners.empty(); }
    float RemainingDistance() const;
    /// Of the last update.
    Vec3 Velocity() const { return velocity; }

private:
    void FindPath(Vec3 destination);
    void Walk(float seconds);

    std::optional<Vec3> pending;
    std::deque<Vec3> corners;
    Vec3 velocity{0};
};
