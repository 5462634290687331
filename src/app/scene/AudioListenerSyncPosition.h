#pragma once

#include "engine/scene/Node.h"

/// While it is enabled it takes the scene's `AudioListener` along, and then leaves it at the origin. Only a
/// listener on another root of the scene counts.
class AudioListenerSyncPosition : public Component {
public:
    void Start() override;
    void OnEnable() override { Run(Follow()); }
    void OnDisable() override;
    void OnDestroy() override { MoveListener(Math::zero); }

private:
    Routine Follow();
    void MoveListener(Vec3 position) const;

    Ref<Node> sceneAudioListener;
};
