/*
 * Passes the loop's pause signal on as an event, through one global instance that the first
 * component to awake claims.
 */
#include "app/scene/PauseManager.h"

#include "engine/core/Loop.h"
#include "engine/scene/Scene.h"

REGISTER_COMPONENT(PauseManager);

Ref<PauseManager> PauseManager::Instance() {
    return The<Ref<PauseManager>>();
}

void PauseManager::Awake() {
    // A later copy removes its whole node before it can replace the instance or subscribe a second
    // time.
    if (Instance())
        return GetNode().Destroy();
    The<Ref<PauseManager>>() = this;
    The<Scene>().KeepAlive(GetNode());
    The<Loop>().onPause.Add(*this, [this](bool paused) { OnPauseChanged.Raise(paused); });
}
