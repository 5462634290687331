/*
 * Sets up a camera that glides, zooms and turns through three processes on one entity. The methods
 * in the header only change the state of these processes, which do the work in their updates.
 */
#include "naval/meta/map/CameraRig.h"

#include "engine/render/Light.h"

namespace Tessaron {

COMPONENT(GlobalMapCameraSettings, camera, cameraFollow, zoomAttackData)

CameraRig::CameraRig(const Ref<Node>& pattern, Vec3 position, MoveProcess::MoveData moveData,
                     const Ref<Node>& world)
    : NodeEntity(pattern, position, world), settings(node->Get<GlobalMapCameraSettings>()),
      move(MoveProcess::Holding(place, moveData)) {
    const Ref<Camera> camera = settings->camera;
    camera->world = world;
    camera->light = world->Get<Light>();
    camera->ambience = world->Get<Ambience>();
    // Start and goal are both the present field of view, so nothing zooms before ZoomTo is called.
    zoom = Add<ZoomProcess>(settings->zoomAttackData,
                            ZoomProcess::State{camera->fieldOfView, camera->fieldOfView})
               ->Run([camera](ZoomProcess& process) { process.Update(*camera); });
    follow = Add<FollowProcess>(settings->cameraFollow, FollowProcess::State{.me = node})
                 ->Run(&FollowProcess::Update);
}

} // namespace Tessaron
