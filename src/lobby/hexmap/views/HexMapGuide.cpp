#include "lobby/hexmap/views/HexMapGuide.h"

#include "engine/time/Waits.h"
#include "screens/tips/Dialogue.h"

namespace Orvik::Hexmap {

namespace {

constexpr double secondsBetweenLooks = 1;

bool IsAtTheFront(const CellViews& cells, const HexCellRender& cell) {
    return cell.Is(HexOwner::Blue) && !NeighboursOf(cells, cell, HexOwner::Red).empty();
}

} // namespace

COMPONENT(HexMapGuide, pointer)
REGISTER_COMPONENT(HexMapWayPointer);

Routine HexMapGuide::Watch() {
    const auto map = GetNode().GetInParents<HexMapManager>();
    for (;;) {
        co_await GameSeconds(secondsBetweenLooks);
        pointer->SetActive(map->currentHexMapState && IsNeeded(*map));
    }
}

bool HexMapGuide::IsNeeded(const HexMapManager& map) const {
    const bool marches = std::ranges::any_of(map.Cells(), [](const auto& cell) {
        return cell->State().armyState && cell->State().armyState->currentArmyState == ArmyStateType::Moving;
    });
    const bool hasGoal = std::ranges::any_of(map.Cells(), [](const auto& cell) {
        return cell->Is(HexOwner::Red) && cell->Defaults().IsRedTown();
    });
    // A tip has a hand of its own.
    const bool isTaught =
        std::ranges::any_of(DialogueManager::Tips(), [](const auto& tip) { return tip && tip->IsShown(); });
    return hasGoal && !marches && !isTaught && !The<MapInput>().dragStartCell &&
           map.currentHexMapState->ongoingBattles.empty() && !map.FindRaid();
}

std::optional<HexMapPointer::Lesson> HexMapWayPointer::Choose(const CellViews& cells) const {
    Ref<HexCellRender> from;
    auto to = WeakestOf(cells, [&](const HexCellRender& cell) {
        return cell.Is(HexOwner::Red) && std::ranges::any_of(NeighboursOf(cells, cell, HexOwner::Blue),
                                                             [](const auto& own) { return own->CanMarch(); });
    });
    if (to) {
        from = StrongestOf(NeighboursOf(cells, *to, HexOwner::Blue), &HexCellRender::CanMarch);
    } else if ((from = StrongestOf(cells, &HexCellRender::CanMarch))) {
        const auto map = GetNode().GetInParents<HexMapManager>();
        to = WeakestOf(cells, [&](const HexCellRender& cell) {
            return IsAtTheFront(cells, cell) && !map->FindPathToCell(*from, cell).empty();
        });
    }
    if (!from || !to)
        return {};
    return Lesson{.from = from,
                  .to = to,
                  .watched = from,
                  .watchesState = true,
                  .doneLine = "The player has followed the hand that shows the way."};
}

} // namespace Orvik::Hexmap
