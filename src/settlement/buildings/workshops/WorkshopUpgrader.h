#pragma once

#include "engine/scene/Component.h"

class Workshop;

/// Turns the slots of the workshop on its node into that workshop's cycle, capacity, worker limit and
/// workers' speeds, in every frame. It also shows a marker while the player has the cards for the tool's next
/// level.
class WorkshopUpgrader : public Component {
public:
    /// What tool and hero start from.
    float baseInterval = 5;
    int baseCapacity = 7;
    Ref<Node> upgradeMarker;
    /// The seconds between two looks at the player's cards.
    float checkInterval = 1;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void OnEnable() override;
    void Update() override;

private:
    Routine KeepMarkerCurrent();

    Ref<Workshop> workshop;
};
