#pragma once

#include "engine/scene/Node.h"

/// Keeps a part of a tip, such as its hand, over a thing of the world, however the camera moves.
class TipPointer : public Component {
public:
    Ref<Node> target;
    /// Has a `MoveCameraTo`, which is switched on when the target is out of sight: at once, and whenever the
    /// player has lost it for a while. It never is under his finger.
    Ref<Node> view;
    /// The part of the screen's height, counted from its top, in which the rest of the tip leaves the target
    /// in sight.
    float sightFrom = 0.25f, sightTo = 0.8f;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;
    void LateUpdate() override;

    bool IsInSight() const;

private:
    void KeepInSight();
    /// The tip is hidden before its nodes are switched off.
    bool IsTipShown() const;

    double secondsAway = 0;
};
