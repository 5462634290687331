#include "debug/screens/RewardBoxBench.h"
#include "player/parts/OrvikRewardBox.h"

/// The boxes, filled with parts for troops.
class TestOrvikRewardBox : public RewardBoxBench {
    std::vector<PartShipData> DrawParts(int type, int repeat) const override {
        return OrvikRewardBox(type, rank, repeat).parts;
    }
};

REGISTER_COMPONENT(TestOrvikRewardBox);
