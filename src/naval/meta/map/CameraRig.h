#pragma once

#include "engine/render/Camera.h"
#include "naval/meta/map/NodeEntity.h"
#include "naval/meta/map/Processes.h"

namespace Tessaron {

/// On the root of a camera template. That root is what moves over the sea; the camera hangs in it.
class GlobalMapCameraSettings : public Component {
public:
    Required<Camera> camera;
    FollowProcess::Data cameraFollow;
    ZoomProcess::ZoomData zoomAttackData;

    void Fields(FieldVisitor& v) override;
};

/// The camera of the island map, the race or the score track. It shows only `world`, in the light and the air
/// of that node.
class CameraRig : public NodeEntity {
public:
    CameraRig(const Ref<Node>& pattern, Vec3 position, MoveProcess::MoveData moveData,
              const Ref<Node>& world);

    void GlideTo(Vec3 point) { move->Go(Position(), point); }
    void ZoomTo(float fieldOfView) { zoom->state = {settings->camera->fieldOfView, fieldOfView}; }
    /// Keeps turning towards that node; null lets go.
    void Follow(const Ref<Node>& target) { follow->state.target = target; }

private:
    const Ref<GlobalMapCameraSettings> settings;
    const Ref<MoveProcess> move;
    Ref<ZoomProcess> zoom;
    Ref<FollowProcess> follow;
};

} // namespace Tessaron
