#pragma once

#include "engine/ui/controls/Button.h"

/// Stands in a scene before the start scene, and moves on to that. Whether the player may be tracked is kept
/// by `TrackingPermission`.
class AttPermissionRequestFull : public Component {
public:
    bool isGDPR = false;
    Ref<Node> screen;
    Ref<Button> btnContinue, btnPolicy;

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void LoadStartGameScene();
};
