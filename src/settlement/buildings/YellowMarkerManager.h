#pragma once

#include "engine/scene/Node.h"

class SettlementManager;
class Workshop;

/// Points once a second at what most needs the player: an idle house, else a mill full of bread, else the one
/// of field and logging camp that has fewer workers.
class YellowMarkerManager : public Component {
public:
    Required<SettlementManager> manager;

    /// The last look found something to point at.
    bool isMarkerShow = false;

    void Fields(FieldVisitor& v) override;
    void Update() override;

private:
    void Look();
    bool MarkIdleHouse() const;
    Ref<Workshop> NeediestWorkshop() const;

    float updateTimer = 0;
};
