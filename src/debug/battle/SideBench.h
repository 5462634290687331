#pragma once

#include "battle/ITimerBattle.h"
#include "engine/overlay/DebugPanel.h"
#include "engine/scene/Node.h"

/// What the benches of a single side share, on land and at sea. Their battle's clock stands still.
class SideBench : public DebugPanel, public ITimerBattle {
public:
    Ref<Node> playerModel;
    std::vector<std::string> kindShipsAviable{"shun"};
    int playerExp = 1000;

    void Fields(FieldVisitor& v) override {
        v.All("playerModel, kindShipsAviable, playerExp", playerModel, kindShipsAviable, playerExp);
    }
    float TotalDurationTime() const override { return 0; }
};
