#pragma once

#include "lobby/hexmap/HexCellState.h"

namespace Orvik::Hexmap {

/// Grows soldiers on a settlement that is not the player's, also for the time that the game was closed.
class SettlementLogic : public Tracked {
public:
    const std::shared_ptr<SettlementData> data;
    const std::shared_ptr<SettlementState> state;

    /// Where the state knows its cell already, the time since the last growth counts towards the next.
    SettlementLogic(std::shared_ptr<SettlementData> data, std::shared_ptr<SettlementState> state);

    void Tick(float deltaTime);
    void AddManualReinforcements(int count);
    void SetAutoGenerate(bool enable);

private:
    bool Grows() const;
    void DrawInterval();
    void CountTimeAway();

    float timer = 0;
    float interval = 0;
};

} // namespace Orvik::Hexmap
