/*
 * Carries out the moves of both sides on the level's state and sets the figures walking. An order
 * enters by `HandleHexCellDrop`, which makes it a march, a capture or a battle. Marches and
 * captures end in `MergeIfPossible`, which asks `FindPathToCell` for a way, moves the soldiers in
 * the state, and leaves the walk to the views. `FindRaid` picks an attack for the player, and
 * `AutoCreateBattle` sends it through the same entrance.
 */
#include "lobby/hexmap/HexMapManager.h"

#include "foundation/log/Log.h"

namespace Orvik::Hexmap {

void HexMapManager::HandleHexCellDrop(HexCellRender& fromCell, HexCellRender& toCell) {
    auto &source = fromCell.State(), &target = toCell.State();
    if (target.owner == HexOwner::Neutral || !source.HasArmy() || source.Soldiers() < 1)
        return Log::Info("Cell is neutral, no merge or attack.");
    if (source.owner == target.owner)
        return MergeIfPossible(fromCell, toCell, false);
    if (target.Soldiers() >= 1) {
        CreateBattle(fromCell, toCell);
        return fromCell.PlayBattle(fromCell, toCell);
    }

    // Must come before the merge: the way leads over own cells alone, and armies of different
    // owners are not merged.
    Capture(source, target);
    // Set before the merge, which may call back at once if nobody walks. Set afterwards, it would
    // stay for good.
    source.armyState->currentArmyState = ArmyStateType::Moving;
    MergeIfPossible(fromCell, toCell, false, [army = source.armyState] {
        // The opponent may have attacked the army while its soldiers walked.
        if (army->currentArmyState == ArmyStateType::Moving)
            army->currentArmyState = ArmyStateType::Idle;
    });
}

HexMapManager::Battle HexMapManager::AutoCreateBattle() {
    const auto raid = FindRaid();
    if (!raid)
        return nullptr;
    HandleHexCellDrop(*raid->from, *raid->to);
    // `FindRaid` returns only targets with soldiers, so the order has led to a battle, and the
    // newest is taken to be the last.
    return battles->All().back();
}

std::optional<Raid> HexMapManager::FindRaid() const {
    // The first pass takes armies no stronger than the attacker, the second takes any. With 7
    // soldiers, 7 enemies are found in the first pass, 18 only in the second, after every own army
    // has looked for an easier target.
    for (const bool evenIfStronger : {false, true}) {
        for (const auto& own : Cells()) {
            if (!own->CanMarch())
                continue;
            const auto* target = FindIf(Cells(), [&](const auto& other) {
                return other->IsOpenToRaid(HexOwner::Red, *own) && other->State().Soldiers() > 0 &&
                       (evenIfStronger || other->State().Soldiers() <= own->State().Soldiers());
            });
            if (target)
                return Raid{own, *target};
        }
    }
    return {};
}

void HexMapManager::Capture(const HexCellState& victor, HexCellState& taken) {
    taken.owner = victor.owner;
    // If the taken cell has an army, the victor must have one too, as its owner is read unchecked.
    if (taken.armyData)
        taken.armyData->owner = victor.armyData->owner;
    battles->CallOffPointless();
    mapRender->RefreshCell(taken.cellId);
    OpenLeaderboardFor(taken);
    RecalculateBonusProgress();
}

std::vector<Vec3> HexMapManager::FindPathToCell(const HexCellRender& fromCell,
                                                const HexCellRender& toCell) const {
    struct Step {
        const HexCellRender* cell;
        size_t before;
    };
    // A breadth-first search, in which the list is both the queue and the record of cells seen.
    // `before` is an index, since a pointer into the list would not survive its growth.
    std::vector<Step> reached{{&fromCell, 0}};
    size_t next = 0;
    for (; next < reached.size() && reached[next].cell != &toCell; ++next)
        for (const auto& cell : Cells())
            if (cell->Is(fromCell.State().owner) && cell->Touches(*reached[next].cell) &&
                (cell->cellLogic.data.isWalkable || cell == &toCell) &&
                !FindBy(reached, &Step::cell, cell.Get()))
                reached.push_back({cell.Get(), next});

    // Walks back from the goal: for 4, 0, 2 it puts in 2, then 0 before it, and stops at the
    // start. `next` is 0 if start and goal are the same, and the list's size if there is no way;
    // both give an empty path.
    std::vector<Vec3> path;
    for (; next > 0 && next < reached.size(); next = reached[next].before)
        path.insert(path.begin(), reached[next].cell->Position());
    return path;
}

void HexMapManager::MergeIfPossible(HexCellRender& fromCell, HexCellRender& toCell, bool occupate,
                                    std::function<void()> onComplete) {
    // Calling an empty `std::function` throws, and every way out below calls it.
    if (!onComplete)
        onComplete = [] {};
    auto &source = fromCell.State(), &target = toCell.State();
    // A cell without an army gets one of no soldiers, so that there is something to merge into.
    if (!target.armyState)
        toCell.cellLogic.CreateArmy(ArmyOwnerFor(target.owner), 0);

    const auto path = FindPathToCell(fromCell, toCell);
    if (path.empty())
        return onComplete();
    if (!source.HasArmy() || !target.HasArmy()) {
        Log::Info("One of the cells does not have a valid army for merging.");
        return onComplete();
    }
    if (source.armyData->owner != target.armyData->owner) {
        Log::Info("Armies belong to different owners. Can't merge.");
        return onComplete();
    }

    // From here on the state has the new numbers, whatever becomes of the walk.
    const auto merged = ArmyLogic(target).MergeArmy(ArmyLogic(source), occupate);
    if (const auto leaving = fromCell.armyRender, receiving = toCell.armyRender; leaving && receiving) {
        if (occupate)
            leaving->AttackFinish(merged.stayed);
        leaving->MoveAll(path, receiving, merged.moved, std::move(onComplete));
    } else {
        onComplete();
    }
    Log::Info(fmt::format("Merged army from {} to {}", fromCell.GetNode().name, toCell.GetNode().name));
    source.armyState->onChangeArmy.Raise(*source.armyState);
    // Raised after the merge, so that a listener who saves gets the new numbers. The early returns
    // above raise nothing.
    onChangeMap.Raise();
}

} // namespace Orvik::Hexmap
