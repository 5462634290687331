#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Node.h"

/// Shows a marker while the player has the cards for the next level of the tool of the workshop on its node.
class WorkshopUpgradeMarker : public Component {
public:
    Required<Node> marker;
    /// The seconds between two looks at the player's cards.
    float checkInterval = 1;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override { Run(KeepCurrent()); }

private:
    Routine KeepCurrent();
};
