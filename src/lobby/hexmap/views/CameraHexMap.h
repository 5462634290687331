#pragma once

#include "engine/input/Touch.h"
#include "engine/scene/Node.h"
#include "screens/tips/IDialogueCamera.h"

namespace Orvik::Hexmap {

/// Lets a swipe move the map's camera a little, and a tip push it aside. It eases towards the sum of both.
class CameraHexMap : public Component, public IDialogueCamera {
public:
    Vec3 offsetRatio43{0, 20, 20}; ///< Added on screens that are narrower than 4:3.
    float swipeThreshold = 10;     ///< A frame's movement along an axis counts only above so many pixels.
    float smoothSpeed = 5;
    float minX = -10, maxX = 10, minZ = -5, maxZ = 5; ///< How far swipes may move the camera.

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void Update() override;
    void OnDisable() override { swiping = false; }

    /// For the cameras of all maps.
    static void DisableDragging();
    static void EnableDragging();

    /// Shifts the resting place sideways by that much.
    void SetNewXPosition(float newX);
    void SetNewZPosition(float newZ) { basePosition.z = newZ; }
    /// Also undoes the swipes.
    void ApplyDialogueOffset(Vec3 offset) override;
    void ResetDialogueOffset() { dialogueOffset = Math::zero; }
    /// Moves up or down, as far as a swipe may and no further than it must, until the interface hides none of
    /// these places. Where that cannot be, the first ones matter most.
    void BringIntoView(const std::vector<Vec3>& places);

private:
    void HandleTouchInput();
    Vec3 Target() const { return basePosition + swipeOffset + dialogueOffset; }
    Vec3 GroundAt(Vec2 pixel) const;

    Vec3 basePosition{0}, swipeOffset{0}, dialogueOffset{0}, xOffset{0};
    bool swiping = false;
};

} // namespace Orvik::Hexmap
