#pragma once

#include "battle/CameraGodViewSettings.h"
#include "engine/scene/OwnNode.h"
#include "engine/tweens/Tween.h"

class Camera;

struct CameraBattleModeSettings {
    Ref<Node> goCamera;
    Ref<Node> goStart; ///< Its height is the one the camera keeps.
    float speedMove = 0;
    bool fog = true;
    FogMode fogMode = FogMode::Linear;
    float fogStart = 20, fogEnd = 22;
    /// Where it flies when the player has won, and where otherwise.
    Ref<Node> positionCameraForEndBattleWinPlayer1;
    float fovForBasePlayer1 = 49;
    Ref<Node> positionCameraForEndBattleWinPlayer2;
    float fovForBasePlayer2 = 49;
    FIELDS(goCamera, goStart, speedMove, fog, fogMode, fogStart, fogEnd, positionCameraForEndBattleWinPlayer1,
           fovForBasePlayer1, positionCameraForEndBattleWinPlayer2, fovForBasePlayer2)
};

/// Moves a camera at one height inside a box. A move that would leave the box is dropped whole.
class CameraBattleMode : public Tracked {
public:
    explicit CameraBattleMode(CameraBattleModeSettings settings);
    /// Finds its nodes in the scene by name, and throws `Absent` with the name of one that is not there. A
    /// camera that it makes from a template goes with it.
    explicit CameraBattleMode(const CameraGodViewSettings& godView);

    const Ref<Camera>& GetCamera() const { return camera; }
    float HeightY() const { return hightY; }
    float SpeedMove() const { return settings.speedMove; }
    void SetupBoundMoveArea(const Bounds& area) { moveArea = area; }

    /// Neither looks at the box.
    void SetPosition(Vec3 position);
    void SetPositionScreenSpace(Vec2 screenPos);

    void SetOffsetWorldSpace(Vec3 offset) { TryOffset(offset); }
    /// At a side of the box it still moves along z.
    void SetOffsetWorldSpaceSmooth(Vec3 offset);
    void SetOffsetScreenSpace(Vec3 offset) { TryOffset(offset); }
    /// One frame's step.
    void Move(Vec3 direction);
    void MoveFollow(const Ref<Node>&) {}

    void MoveTo(Vec3 worldPosition, float time);
    void MoveLocalTo(Vec3 worldPosition, float time);
    void MoveTo(Vec3 offset);
    /// Ends the shake before it. A camera on its way somewhere does not shake: that would pull it back.
    void Shake(float time, ShakeStyle style, bool snapping = false);
    /// To the view in which the battle ends.
    void FlyToEnd(bool playerWon);

private:
    Vec3 Beside(Vec3 offset) const { return transform->Position() + Vec3(offset.x, 0, offset.z); }
    bool TryOffset(Vec3 offset);

    CameraBattleModeSettings settings;
    Ref<Node> transform;
    Ref<Camera> camera;
    float hightY;
    Bounds moveArea;
    Tween moveTweener, shakeTweener;
    OwnNode ownCamera;
};
