#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"
#include "engine/scene/Layer.h"

class Camera;

/// Lets the player drag the camera of the base over the ground, and others fly it to a place.
class CameraBaseSwipe : public Component {
public:
    /// The share of the way to its target that the camera glides in a second.
    float smoothSpeed = 5;
    /// How far it can be dragged, counted from its parent.
    float minX = -10, maxX = 10, minZ = -10, maxZ = 10;
    /// The layers of the ground.
    LayerMask mouseCoverLayer;

    bool Draggable = true;
    /// A drag has moved the view noticeably.
    Event<> onDragDelta;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void OnDisable() override { dragging = false; }
    void Update() override;

    /// Whether any base camera minds the finger.
    static bool MovementEnabled();
    static void SetMovement(bool enabled);

    Ref<::Camera> Camera() const;
    /// Brings that point of the ground to the middle of the view in `time` seconds, also beyond the bounds.
    void MoveLocalTo(Vec3 targetGroundWorldPos, float time);
    /// The same for as long as a panel is open. `LookBack` returns to the view before it, unless the camera
    /// has been dragged or sent elsewhere since.
    void LookAt(Vec3 targetGroundWorldPos, float time);
    void LookBack();
    /// Whether it shows the building of an open panel.
    bool IsLooking() const { return viewBeforeLook.has_value(); }
    Vec3 ClampLocalPosition(Vec3 worldPos) const;

private:
    void HandleTouch();
    void DragTo(Vec2 pixel);
    std::optional<Vec3> GroundAt(Vec2 viewport) const;
    std::optional<Vec3> GroundUnder(Vec2 pixel) const;
    Routine Move(Vec3 localTarget, float duration);

    Vec3 targetPos{0};
    std::optional<Vec3> viewBeforeLook;
    Vec2 lastPixel{0};
    bool dragging = false;
};

/// Flies the base camera to its own place whenever it is switched on.
class MoveCameraTo : public Component {
public:
    Ref<CameraBaseSwipe> camera;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;
};
