#pragma once

#include "battle/mode/camera/CameraBattleMode.h"
#include "foundation/input/InputInfo.h"

/// Lets the player drag the ground under the camera: the point under the finger stays under it.
class CameraBattleController : public Tracked {
public:
    static constexpr auto areaName = "AreaForCamera(S)";

    /// While the finger is more than a pixel from where the drag began.
    Event<> onDragDelta;
    bool Draggable = true;
    /// What the pointer does to the ground. Null in a scene without one, where nothing can be dragged.
    Owned<::InputInfo<Ref<CameraBattleController>>> InputInfo;

    /// Throws `Absent` in a scene without the camera's area.
    explicit CameraBattleController(Owned<CameraBattleMode> camera);

    CameraBattleMode& Cam() const { return *cam; }
    void SetupLocation(Vec3 position, const Bounds& areaForMove);
    /// Drags that begin on these move the camera too.
    void AddListeners(const std::vector<Ref<EventTrigger>>& listEvents);

    void MoveTo(Vec3 offset) { cam->SetOffsetWorldSpace(offset); }
    void MoveToDirectionSmooth(Vec3 offset) { cam->SetOffsetWorldSpaceSmooth(offset); }
    void MoveTo(Vec3 worldPosition, float time) { cam->MoveTo(worldPosition, time); }
    void MoveLocalTo(Vec3 worldPosition, float time) { cam->MoveLocalTo(worldPosition, time); }
    void MoveForward(float power) { cam->Move(Math::forward * power); }
    void MoveBackward(float power) { MoveForward(-power); }
    void MoveRight(float power) { cam->Move(Math::right * power); }
    void MoveLeft(float power) { MoveRight(-power); }
    void MoveToTarget(const Ref<Node>& target) { cam->MoveFollow(target); }

private:
    void BeginDrag(Vec2 pixel);
    void Drag(Vec2 pixel);
    Vec3 PointUnder(Vec2 pixel) const;

    Owned<CameraBattleMode> cam;
    Vec2 lastMousePos{0}, startMousePos{0};
};
