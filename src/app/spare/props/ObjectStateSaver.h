/*
 * Supplies `PosePlayer` with a list of states and the way to show a blend of two. Each state adds
 * an offset to its own base, so states need not share a starting place.
 */
#pragma once

#include "app/poses/PosePlayer.h"

/// Plays poses that each carry their own base, and leaves the scale alone.
class ObjectStateSaver : public PosePlayer {
public:
    struct ObjectState {
        Vec3 localPosition{0};
        Quat localRotation = Math::noTurn;
        // Added as it is, without being turned by `localRotation`: a base of (1, 0, 0) and an
        // offset of (0, 2, 0) give (1, 2, 0).
        Vec3 offsetPosition{0};
        Quat offsetRotation = Math::noTurn;

        FIELDS(localPosition, localRotation, offsetPosition, offsetRotation)

        Vec3 Position() const { return localPosition + offsetPosition; }
        // The order matters: the offset turns within the axes of the base rotation.
        Quat Rotation() const { return localRotation * offsetRotation; }
    };

    std::vector<ObjectState> savedStates;

    ObjectStateSaver() : PosePlayer(2) {}

    void Fields(FieldVisitor& v) override;
    void ResetToFirstState() override;

private:
    size_t PoseCount() const override { return savedStates.size(); }
    void ShowBetween(size_t from, size_t to, float t) override;
};
