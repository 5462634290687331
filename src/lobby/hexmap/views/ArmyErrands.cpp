/*
 * Sends figures off on marches and into fights, one after another, while the sizes are booked at
 * once. `SetOut` moves the marchers from `lastSize` to `uncounted` and announces them in the
 * destination's `expected`; `SendOff` and `HandOver` then settle these counts figure by figure. A
 * hidden army skips the walk and finishes within `SetOut`. Charges and withdrawals share a single
 * routine, which each new order replaces.
 */
#include "lobby/hexmap/views/ArmyRender.h"

#include "engine/time/Waits.h"

namespace Orvik::Hexmap {

namespace {

// The seconds from one figure to the next.
constexpr float marchSpacing = 0.05f, chargeSpacing = 0.2f, withdrawalSpacing = 0.1f, spacingSpread = 0.05f;
/// What the estimate of a march or a charge allows for each figure after the first.
constexpr float estimatedSpacing = 0.2f;
constexpr float withdrawalDuration = 0.7f;
constexpr float roomBetweenLines = 1.2f;

// The gaps of a march, 0.05 give or take 0.05, thus last 0 to 0.1 seconds.
WaitSeconds NextInFile(float spacing) {
    return GameSeconds(The<FigureChance>().Range(spacing - spacingSpread, spacing + spacingSpread));
}

} // namespace

float ArmyRender::CalculateMoveTime(const Node& target) const {
    return glm::distance(GetNode().Position(), target.Position()) / speed;
}

void ArmyRender::MoveAll(std::vector<Vec3> path, Ref<ArmyRender> destinationArmy, int quantityMove,
                         std::function<void()> onComplete) {
    const auto march = std::make_shared<March>(
        March{.destination = destinationArmy, .path = std::move(path), .onComplete = std::move(onComplete)});
    const float estimate = SetOut(march, destinationArmy->GetNode(), quantityMove);
    // A hidden army has reported within `SetOut` already.
    if (!march->reported)
        Run(ReportAfter(march, estimate));
}

float ArmyRender::MoveAll(std::vector<Vec3> path, const Node& targetCell, int quantityMove) {
    const auto army = targetCell.GetInChildren<ArmyRender>(Among::All);
    return SetOut(
        std::make_shared<March>(March{.destination = army, .path = std::move(path), .reported = true}),
        targetCell, quantityMove);
}

float ArmyRender::SetOut(const std::shared_ptr<March>& march, const Node& target, int quantityMove) {
    const int count = march->waiting = std::max(quantityMove, 0);
    march->target = target.Position();
    march->seconds = CalculateMoveTime(target);
    // Only marches with nothing left to do are dropped; the others must stay for `FinishMarches`
    // to settle.
    std::erase_if(marches,
                  [](const auto& old) { return old->reported && old->waiting == 0 && old->walking.empty(); });
    marches.push_back(march);
    if (march->destination)
        march->destination->expected += count;

    // Asked for 8 with 5 standing here, 5 move to `uncounted` and 3 are absent. The shown number
    // stays the same until `SendOff` counts each one off.
    const int present = std::clamp(lastSize, 0, count);
    if (IsLive()) {
        lastSize -= present;
        uncounted += present;
        march->absent = count - present;
        Run(SendOff(march));
    } else {
        AddSoldiers(-present);
        if (march->destination)
            march->destination->AddSoldiers(count);
        // Comes after both sizes are set, because it runs `onComplete`. It also takes back the
        // `expected` added above.
        FinishMarches();
    }
    // 6 soldiers on a way of 2 seconds: 2 + 5 * 0.2 = 3.
    return march->seconds + float(count - 1) * estimatedSpacing;
}

Routine ArmyRender::SendOff(std::shared_ptr<March> march) {
    // Takes figures from the front and stops at the absent soldiers, who have none here. Of 100
    // soldiers with 70 figures, 70 walk and 30 are left for the booking below.
    while (march->waiting > march->absent && !soldierList.empty()) {
        const auto soldier = soldierList.front();
        soldierList.erase(soldierList.begin());
        --march->waiting;
        --uncounted;
        Pulse();
        march->walking.push_back(soldier);
        soldier->OnMoveComplete.Clear();
        soldier->OnMoveComplete.Add(*this, [this, march](HexSoldier& arrived) { HandOver(*march, arrived); });
        const Vec3 target = march->target + The<FigureChance>().RandomInsideCircleWorld(scatterRadius);
        soldier->RunMove(march->path, target, march->seconds);
        co_await NextInFile(marchSpacing);
    }

    // The soldiers that have no figure are there at once.
    const int rest = std::exchange(march->waiting, 0);
    if (rest == 0)
        co_return;
    // The absent were never added to `uncounted`, so they must not be taken off it.
    uncounted -= rest - march->absent;
    ShowSize();
    if (const auto destination = march->destination) {
        destination->expected -= rest;
        destination->lastSize += rest;
        destination->Pulse();
    }
}

void ArmyRender::HandOver(March& march, HexSoldier& soldier) {
    // A figure that is no longer in `walking` was settled by `FinishMarches` and must not be
    // counted twice.
    if (!IsLive() || !GetNode().ActiveInHierarchy() || std::erase(march.walking, &soldier) == 0)
        return;
    if (!march.destination || !march.destination->IsLive())
        return soldier.GetNode().Destroy();
    // `AddSoldier` raises `lastSize` by the one taken off here, so the sum of both stays the same
    // for `CatchUp`.
    --march.destination->expected;
    march.destination->AddSoldier(soldier);
}

Routine ArmyRender::ReportAfter(std::shared_ptr<March> march, float seconds) {
    co_await GameSeconds(seconds);
    Report(*march);
}

void ArmyRender::Report(March& march) {
    // Marked before the callback runs: the timer and the hiding of the map can both get here, and
    // only the first reports.
    if (std::exchange(march.reported, true))
        return;
    if (march.onComplete)
        march.onComplete();
    OnMoveAllComplete.Raise(*this);
}

// The destination gets its number and its figures from the next `CatchUp`.
void ArmyRender::FinishMarches() {
    // The list is emptied first, so a callback may start a new march without upsetting this loop.
    for (const auto& march : std::exchange(marches, {})) {
        if (march->destination)
            march->destination->expected -= march->waiting + int(march->walking.size());
        for (const auto& soldier : std::exchange(march->walking, {}))
            if (soldier)
                soldier->GetNode().Destroy();
        Report(*march);
    }
}

float ArmyRender::AttackAll(const Node& targetCell) {
    if (std::exchange(unseen, 0) > 0) {
        FitFigures();
        ShowSize();
    }
    const float seconds = CalculateMoveTime(targetCell);
    OrderFighters(Charge(targetCell.Position(), seconds));
    // The cast comes before the subtraction, since an unsigned size of 0 would wrap around.
    return seconds + (float(soldierList.size()) - 1) * estimatedSpacing;
}

Routine ArmyRender::Charge(Vec3 target, float seconds) {
    const Vec3 home = GetNode().Position(), ahead = Math::Normalized(target - home);
    // The size is read anew after every wait, because soldiers may fall meanwhile.
    for (size_t i = 0; i < soldierList.size(); ++i) {
        // Each aims beside the enemy's cell as far as it stands beside its own, so that they form a line and
        // no heap.
        const Vec3 apart = soldierList[i]->RestingPlace() - home, along = ahead * glm::dot(apart, ahead);
        // For a cell 10 ahead, a figure that rests 0.5 in front of its own middle and 0.3 beside
        // it aims 10 - 0.5 - 1.2 = 8.3 ahead and 0.3 beside.
        soldierList[i]->RunAttack(target + (apart - along) - along - ahead * roomBetweenLines, seconds);
        co_await NextInFile(chargeSpacing);
    }
}

void ArmyRender::AttackAllFinish(const std::function<void()>& onComplete) {
    if (!soldierList.empty()) {
        soldierList.front()->OnCambackComplete.Clear();
        if (onComplete)
            soldierList.front()->OnCambackComplete.Add(*this, [onComplete](HexSoldier&) { onComplete(); });
    }
    OrderFighters(Withdraw(soldierList));
}

void ArmyRender::AttackFinish(int quantityComeback) {
    const int count = std::clamp(quantityComeback, 0, int(soldierList.size()));
    OrderFighters(Withdraw({soldierList.end() - count, soldierList.end()}));
}

Routine ArmyRender::Withdraw(std::vector<Ref<HexSoldier>> soldiers) {
    // The first is called back even if it never ran out, since `AttackAllFinish` hangs its
    // callback on that return.
    for (const auto& soldier : soldiers) {
        // One that has fallen or marched off meanwhile is no longer in the list. One that never ran out stays
        // hidden.
        if (!Holds(soldierList, soldier) || (!soldier->IsOut() && soldier != soldiers.front()))
            continue;
        soldier->RunCameback(withdrawalDuration);
        co_await NextInFile(withdrawalSpacing);
    }
}

void ArmyRender::OrderFighters(Routine orders) {
    // Stopping a charge keeps figures that have not run out yet from doing so after the recall.
    if (fightersOrders)
        fightersOrders->Stop();
    if (IsLive())
        fightersOrders = Run(std::move(orders));
}

} // namespace Orvik::Hexmap
