/*
 * On Awake, hands its node to the scene to be kept alive.
 */
#include "foundation/spare/scene/AntiUnloader.h"

#include "engine/scene/Scene.h"

REGISTER_COMPONENT(AntiUnloader);

void AntiUnloader::Awake() {
    The<Scene>().KeepAlive(GetNode());
}
