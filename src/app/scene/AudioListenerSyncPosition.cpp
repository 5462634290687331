/*
 * While enabled, this moves the listener of another root to its own node about every 0.1 game
 * seconds; disabling or destroying it sends the listener to the origin. `Start` makes the choice
 * once, and without a chosen listener `MoveListener` does nothing.
 */
#include "app/scene/AudioListenerSyncPosition.h"

#include "engine/scene/Scene.h"
#include "engine/sound/AudioListener.h"

REGISTER_COMPONENT(AudioListenerSyncPosition);

void AudioListenerSyncPosition::Start() {
    for (Node& root : The<Scene>().Roots()) {
        if (!root.Get<AudioListener>())
            continue;
        // One that carries this node follows anyway, and must not drag it to the origin.
        if (!GetNode().IsWithin(root))
            sceneAudioListener = root;
        // The search ends at the first root with a listener, even if that root carries this node
        // and so is not taken.
        return;
    }
}

void AudioListenerSyncPosition::OnDisable() {
    StopRoutines();
    MoveListener(Math::zero);
}

Routine AudioListenerSyncPosition::Follow() {
    while (true) {
        MoveListener(GetNode().Position());
        co_await GameSeconds(0.1);
    }
}

void AudioListenerSyncPosition::MoveListener(Vec3 position) const {
    if (sceneAudioListener)
        sceneAudioListener->SetPosition(position);
}
