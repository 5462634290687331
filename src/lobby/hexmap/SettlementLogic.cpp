/*
 * Saves up seconds in `timer` and turns them into soldiers once a randomly drawn interval has
 * passed. The constructor also adds the seconds since the last growth that the state remembers, so
 * the first `Tick` after a long absence may pay out at once. What is earned goes through
 * `AddManualReinforcements`, which enlarges the cell's army or creates one for the cell's owner.
 */
#include "lobby/hexmap/SettlementLogic.h"

#include "engine/core/Globals.h"
#include "engine/core/Random.h"
#include "platform/time/Clock.h"

namespace Orvik::Hexmap {

SettlementLogic::SettlementLogic(std::shared_ptr<SettlementData> settlementData,
                                 std::shared_ptr<SettlementState> settlementState)
    : data(std::move(settlementData)), state(std::move(settlementState)) {
    if (state->currentHex)
        state->currentHexId = state->currentHex->cellId;
    if (!Grows())
        return;
    DrawInterval();
    CountTimeAway();
}

void SettlementLogic::Tick(float deltaTime) {
    // `Grows` has to come first, since it makes sure that `currentHex` is not null.
    if (!Grows() || state->currentHex->Soldiers() > data->limitArmyForHex)
        return;
    timer += deltaTime;
    if (timer < interval)
        return;
    // 90 seconds at 4 a minute earn 6 soldiers. A limit of 5 lets 5 through, and the rest is lost
    // as `timer` starts anew.
    const int earned = Math::RoundToInt(timer / 60 * data->soldiersPerMinute);
    AddManualReinforcements(std::min(earned, data->limitSpawnSoldiersForHex));
    timer = 0;
    DrawInterval();
    state->lastAutoGenerateSoldiers = The<Clock>().UtcNow().ToUnixSeconds();
}

void SettlementLogic::AddManualReinforcements(int count) {
    auto* cell = state->currentHex;
    if (count <= 0 || !cell)
        return;
    if (cell->HasArmy())
        cell->armyState->AddSize(count);
    else
        cell->CreateArmy(ArmyOwnerFor(cell->owner), count);
}

void SettlementLogic::SetAutoGenerate(bool enable) {
    data->autoGenerate = enable;
    if (enable)
        DrawInterval();
    else
        timer = 0;
    CountTimeAway();
}

bool SettlementLogic::Grows() const {
    return data->autoGenerate && state->currentHex && state->currentHex->owner != HexOwner::Blue;
}

void SettlementLogic::DrawInterval() {
    interval = The<Random>().Range(data->minInterval, data->maxInterval);
}

void SettlementLogic::CountTimeAway() {
    const int64_t now = The<Clock>().UtcNow().ToUnixSeconds();
    auto& last = state->lastAutoGenerateSoldiers;
    // A state without a stamp starts counting now. A stamp in the future, as after setting the
    // clock back, adds nothing.
    if (last <= 0)
        last = now;
    else if (last < now)
        timer += float(now - last);
}

} // namespace Orvik::Hexmap
