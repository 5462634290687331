#pragma once

#include "engine/scene/Node.h"

class TipBase;

/// Keeps a part of a tip, such as its hand, over a thing of the world, however the camera moves.
class TipPointer : public Component {
public:
    Ref<Node> target;
    /// Has a `MoveCameraTo`, which is switched on once, when the tip comes while the target is out of sight.
    /// It never is under the player's finger.
    Ref<Node> view;
    /// The part of the screen's height, counted from its top, in which the rest of the tip leaves the target
    /// in sight.
    float sightFrom = 0.25f, sightTo = 0.8f;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void OnEnable() override { LateUpdate(); }
    void LateUpdate() override;

    bool IsInSight() const;

private:
    void TurnCamera();

    Ref<TipBase> tip;
    bool hasLooked = false; ///< Since the tip was shown.
};
