#pragma once

#include "app/poses/PosePlayer.h"

/// Plays poses that are offsets from one initial position and rotation, each with a scale of its own.
class TweenTransform : public PosePlayer {
public:
    struct ObjectState {
        Vec3 offsetPosition{0};
        Quat offsetRotation = Math::noTurn;
        Vec3 scaleOffset{1}; ///< The scale itself.

        FIELDS(offsetPosition, offsetRotation, scaleOffset)
    };

    Vec3 initialPosition{0};
    Quat initialRotation = Math::noTurn;
    Vec3 initialScale{1};
    std::vector<ObjectState> savedStates;

    TweenTransform() : PosePlayer(0.5f) {}

    void Fields(FieldVisitor& v) override;
    /// With the initial scale, not that of the pose.
    void ResetToFirstState() override;
    void ResetToLastState();

private:
    size_t PoseCount() const override { return savedStates.size(); }
    void ShowBetween(size_t from, size_t to, float t) override;
    void Show(const ObjectState& pose) const;
};
