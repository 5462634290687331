#pragma once

#include "engine/overlay/DebugPanel.h"
#include "screens/rewards/RewardBoxRender.h"

/// Opens a wooden box, a metal one or a turret's. What they hold, a derived bench says.
class RewardBoxBench : public DebugPanel {
public:
    Required<Node> screen;
    int rank = 1;

    void Fields(FieldVisitor& v) override { v.All("screen, rank", screen, rank); }
    void Start() override { box = Make<RewardBoxRender>(screen); }
    void OnOverlay(Overlay& overlay) override;

protected:
    virtual std::vector<PartShipData> DrawParts(int type, int repeat) const = 0;

private:
    Owned<RewardBoxRender> box;
};
