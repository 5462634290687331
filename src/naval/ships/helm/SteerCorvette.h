#pragma once

#include "naval/ships/helm/Steer.h"

namespace Tessaron {

/// Dodges only parts, lets friends come closer than enemies, and does not go back to a direction for two
/// seconds after it has left it.
class SteerCorvette final : public Steer {
public:
    SteerCorvette(const Ref<Node>& model, const SteerCorvetteData& data)
        : Steer(model, data), ignoredTag(data.ignoreTagPartObject), friendReach(data.contactFriendObstacle) {}

    /// What is in the way along that vector; with `friendIgnore`, no part of its own side is, however near.
    Ref<Collider> ContactObstacleWithFriend(Vec3 way, bool friendIgnore) const;

private:
    bool IsObstacle(const PartObject* part, const Hit& hit) const override;
    void Pass() override;
    bool IsBlocked(Vec3 direction, Vec3 probe) const;
    void Dodge(const Around& blocked);

    std::string ignoredTag;
    float friendReach;
    Vec3 lastDirection{0};
    std::optional<float> shunsLastDirectionUntil;
};

} // namespace Tessaron
