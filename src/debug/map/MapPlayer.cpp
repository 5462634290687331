#include "debug/map/MapPlayer.h"

#include "engine/Display.h"
#include "engine/input/Picking.h"
#include "engine/input/ScriptedFinger.h"

namespace Orvik::Hexmap::MapPlayer {

namespace {

bool IsOnScreen(Vec2 pixel) {
    return glm::clamp(pixel, Vec2(0), The<Display>().size) == pixel;
}

/// A pixel near where the node is seen, at which a press would go to that node.
std::optional<Vec2> PixelThatReaches(const Ref<Node>& target) {
    if (!target || !target->ActiveInHierarchy() || !Camera::Main())
        return {};
    const Vec2 middle = ScriptedFinger::PixelOf(*target);
    const float step = The<Display>().size.y / 40;
    for (const Vec2 aside : {Vec2(0, 0), {0, 1}, {0, -1}, {1, 0}, {-1, 0}, {0, -2}, {2, 0}, {-2, 0}})
        if (const Vec2 pixel = middle + aside * step;
            IsOnScreen(pixel) && NearestWith<PressTarget>(Picking::At(pixel).node) == target)
            return pixel;
    return {};
}

/// Drags the map up or down, by an edge at which the finger would pick up no army.
Routine ScrollTowards(Vec2 pixel) {
    const Vec2 screen = The<Display>().size;
    for (const float edge : {0.02f, 0.98f}) {
        const Vec2 grip = screen * Vec2(edge, 0.5f);
        if (const auto cell = NearestWith<HexCellRender>(Picking::At(grip).node);
            !cell || !cell->Get<HexCellRender>()->Is(HexOwner::Blue))
            return ScriptedFinger::Drag(grip, grip + Vec2(0, (grip.y - pixel.y) / 2), 0.5);
    }
    return {};
}

/// The red cells that lock a bonus.
CellViews Obstacles(const HexMapManager& map) {
    CellViews obstacles;
    for (const auto& bonus : map.bonusManager->Bonuses())
        for (const auto& cell : bonus->Obstacles())
            obstacles.push_back(cell);
    return obstacles;
}

CellViews RedTowns(const HexMapManager& map) {
    CellViews towns;
    std::ranges::copy_if(map.Cells(), std::back_inserter(towns), [](const auto& cell) {
        return cell->Is(HexOwner::Red) && cell->Defaults().IsRedTown();
    });
    return towns;
}

/// The cells from `start` to the goal that costs the fewest battles, none of them against more than
/// `mostEnemies`; empty where there is no way.
CellViews WayToAGoal(const CellViews& cells, const Ref<HexCellRender>& start, const CellViews& goals,
                     int mostEnemies) {
    constexpr int costOfAStep = 1, costOfABattle = 20;
    std::multimap<int, CellViews> open{{0, {start}}};
    CellViews visited;
    while (!open.empty()) {
        const auto cheapest = open.extract(open.begin());
        const CellViews& way = cheapest.mapped();
        if (Holds(goals, way.back()))
            return way;
        if (Holds(visited, way.back()) || way.back()->Defaults().IsRedTown())
            continue;
        visited.push_back(way.back());
        for (const auto& cell : cells) {
            if (cell->Is(HexOwner::Neutral) || !cell->Touches(*way.back()))
                continue;
            const bool defended = cell->Is(HexOwner::Red) && cell->State().Soldiers() > 0;
            if (defended && cell->State().Soldiers() > mostEnemies)
                continue;
            open.emplace(cheapest.key() + (defended ? costOfABattle : costOfAStep), way)
                ->second.push_back(cell);
        }
    }
    return {};
}

/// How many enemies that army may meet: no more than can follow it into the battle, where one of each army
/// stays behind, and no more than he can lose without touching his reserve.
int MostEnemies(const HexMapManager& map, const HexCellRender& mainArmy, int reserve) {
    int following = mainArmy.State().Soldiers(), all = following;
    for (const auto& cell : map.Cells()) {
        if (cell.Get() == &mainArmy || !cell->Is(HexOwner::Blue))
            continue;
        all += cell->State().Soldiers();
        if (cell->CanMarch() && !map.FindPathToCell(*cell, mainArmy).empty())
            following += cell->State().Soldiers() - 1;
    }
    return std::min(following, all - reserve);
}

/// To a bonus or, where no way leads to one, to the red town.
CellViews NextWay(const HexMapManager& map, std::optional<int> reserve) {
    const auto mainArmy =
        StrongestOf(map.Cells(), [](const HexCellRender& cell) { return cell.Is(HexOwner::Blue); });
    if (!mainArmy)
        return {};
    const int mostEnemies = reserve ? MostEnemies(map, *mainArmy, *reserve) : std::numeric_limits<int>::max();
    const auto way = WayToAGoal(map.Cells(), mainArmy, Obstacles(map), mostEnemies);
    return way.empty() ? WayToAGoal(map.Cells(), mainArmy, RedTowns(map), mostEnemies) : way;
}

} // namespace

bool IsArmyBusy(const HexMapManager& map) {
    return std::ranges::any_of(map.Cells(), [](const auto& cell) {
        return cell->Is(HexOwner::Blue) && cell->State().Soldiers() > 0 && !cell->State().HasIdleArmy();
    });
}

std::optional<Move> NextMove(const HexMapManager& map, std::optional<int> reserve) {
    for (const auto& bonus : map.bonusManager->Bonuses())
        if (!bonus->IsBonusLocked())
            return Move{.bonus = bonus};

    const auto way = NextWay(map, reserve);
    const auto* enemy = FindIf(way, [](const auto& cell) { return cell->Is(HexOwner::Red); });
    if (!enemy)
        return {};
    const auto front = *std::prev(enemy);
    for (const auto& cell : map.Cells())
        if (cell->CanMarch() && !map.FindPathToCell(*cell, *front).empty())
            return Move{.from = cell, .to = front};
    if (!front->CanMarch() || (reserve && front->State().Soldiers() < (*enemy)->State().Soldiers()))
        return {};
    return Move{.from = front, .to = *enemy};
}

Routine Make(Move move) {
    // What he needs may lie under a bar or a button.
    if (Node& first = move.bonus ? move.bonus->GetNode() : move.from->GetNode();
        Camera::Main() && !PixelThatReaches(first))
        return ScrollTowards(ScriptedFinger::PixelOf(first));
    return move.bonus ? Tap(move.bonus->GetNode()) : DragArmy(move.from, move.to);
}

Routine DragArmy(Ref<HexCellRender> from, Ref<HexCellRender> to) {
    const auto start = from && to ? PixelThatReaches(from->GetNode()) : std::nullopt;
    if (start && IsOnScreen(ScriptedFinger::PixelOf(to->GetNode())))
        co_await ScriptedFinger::Drag(*start, ScriptedFinger::PixelOf(to->GetNode()), 0.5);
}

Routine Tap(Ref<Node> target) {
    if (const auto pixel = PixelThatReaches(target))
        co_await ScriptedFinger::Click(*pixel);
}

Routine TapPanel(std::shared_ptr<HexBattle> battle) {
    return battle->infoPanel ? Tap(battle->infoPanel->GetNode()) : Routine();
}

} // namespace Orvik::Hexmap::MapPlayer
