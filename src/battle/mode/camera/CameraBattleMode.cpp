/*
 * Places the camera node and tweens it. Steps and flights are tested against moveArea before
 * anything changes, so a refused one leaves the camera and a running flight as they were;
 * SetPosition and FlyToEnd skip that test. The current flight is held in moveTweener, and a new
 * flight completes or kills it before starting, so that two do not write the position at once. The
 * area has to be set before such moves are asked for.
 */
#include "battle/mode/camera/CameraBattleMode.h"

#include "engine/render/Camera.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Templates.h"
#include "platform/time/Clock.h"

namespace {

constexpr float stepSeconds = 0.2f;
constexpr float flightSeconds = 2, turnSeconds = 3, zoomSeconds = 4;

Ref<Node> NodeNamed(const std::string& name) {
    if (auto node = The<Scene>().Find(name))
        return node;
    throw Absent(fmt::format("The scene lacks {}.", name));
}

CameraBattleModeSettings Locate(const CameraGodViewSettings& view) {
    // Looked up before the template is instantiated, so a missing start node throws while there is
    // no new camera to clean up.
    const auto start = NodeNamed(view.nameGoStartCamera);
    return {.goCamera = view.prefabCamera ? Instantiate(view.prefabCamera) : NodeNamed(view.nameGoCamera),
            .goStart = start,
            .speedMove = view.speedMove};
}

} // namespace

// The later members read settings and not given, which has been moved from by then. This relies on
// settings being declared first.
CameraBattleMode::CameraBattleMode(CameraBattleModeSettings given)
    : settings(std::move(given)), transform(settings.goCamera), camera(transform->GetInChildren<Camera>()),
      hightY(settings.goStart->Position().y) {
    transform->SetPosition(settings.goStart->Position());
    transform->SetRotation(settings.goStart->Rotation());
}

CameraBattleMode::CameraBattleMode(const CameraGodViewSettings& godView) : CameraBattleMode(Locate(godView)) {
    if (godView.prefabCamera)
        ownCamera = transform;
}

void CameraBattleMode::SetPosition(Vec3 position) {
    transform->SetPosition({position.x, hightY, position.z});
}

void CameraBattleMode::SetPositionScreenSpace(Vec2 screenPos) {
    SetPosition(transform->Position() - Vec3(camera->ScreenToViewportPoint(screenPos), 0));
}

bool CameraBattleMode::TryOffset(Vec3 offset) {
    // Taken before Complete, which ends the running flight: the offset counts from where the
    // camera is now, not from where it was heading.
    const Vec3 target = Beside(offset);
    if (!moveArea.Contains(target))
        return false;
    moveTweener.Complete();
    transform->SetPosition(target);
    return true;
}

void CameraBattleMode::SetOffsetWorldSpaceSmooth(Vec3 offset) {
    // With x and z limited to -2 to 2, an offset of (5, 0, 1) from the middle fails as a whole and
    // then passes with z alone.
    if (const Vec3 alongZ = Beside({0, 0, offset.z}); !TryOffset(offset) && moveArea.Contains(alongZ))
        transform->SetPosition(alongZ);
}

void CameraBattleMode::Move(Vec3 direction) {
    // The direction is used along the world's axes, not turned with the camera: speed 10 and a
    // frame of 0.02 s make 0.2 units.
    const Vec3 target = transform->Position() + direction * settings.speedMove * The<Clock>().SmoothDelta();
    if (moveArea.Contains(target))
        SetPosition(target);
}

void CameraBattleMode::MoveTo(Vec3 worldPosition, float time) {
    if (!moveArea.Contains(worldPosition))
        return;
    shakeTweener.Complete();
    // Kill leaves the camera where it is, so the new flight starts there instead of jumping to the
    // old one's end.
    moveTweener.Kill();
    moveTweener = Tween::Move(transform, worldPosition, time);
}

void CameraBattleMode::MoveLocalTo(Vec3 worldPosition, float time) {
    if (!moveArea.Contains(worldPosition))
        return;
    // The area is tested in world space, but the tween works in the parent's.
    const auto parent = transform->Parent();
    moveTweener.Kill();
    moveTweener = Tween::MoveLocal(
        transform, parent ? parent->InverseTransformPoint(worldPosition) : worldPosition, time);
}

void CameraBattleMode::MoveTo(Vec3 offset) {
    const Vec3 target = Beside(offset);
    if (!moveArea.Contains(target))
        return;
    moveTweener.Complete();
    moveTweener = Tween::Move(transform, target, stepSeconds);
}

void CameraBattleMode::Shake(float time, ShakeStyle style, bool snapping) {
    if (!moveTweener.IsActive())
        shakeTweener = Tween::ShakePosition(transform, time, style).Snapping(snapping);
}

void CameraBattleMode::FlyToEnd(bool playerWon) {
    const auto& pose = playerWon ? settings.positionCameraForEndBattleWinPlayer1
                                 : settings.positionCameraForEndBattleWinPlayer2;
    const float fieldOfView = playerWon ? settings.fovForBasePlayer1 : settings.fovForBasePlayer2;
    // An earlier flight would go on writing the position that the next tween writes.
    moveTweener.Kill();
    Tween::MoveLocal(transform, pose->LocalPosition(), flightSeconds);
    Tween::RotateLocal(transform, Math::EulerAngles(pose->LocalRotation()), turnSeconds);
    Tween::Value(*camera, camera->fieldOfView, fieldOfView, zoomSeconds,
                 [zoomed = camera](float value) { zoomed->fieldOfView = value; });
}
