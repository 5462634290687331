/*
 * Moves a hand from one cell to another, again and again, to show the player a drag, until the
 * target's state tells that he has made it. Point runs this loop and asks Choose before each pass,
 * so the hand follows what happens on the map. The subclasses differ in their Choose, and they
 * share two searches: Strike looks for an attack possible at once, WayOn for a march towards one.
 */
#include "lobby/hexmap/views/HexMapPointer.h"

#include "engine/time/Waits.h"
#include "foundation/log/Log.h"
#include "lobby/hexmap/views/CameraHexMap.h"
#include "lobby/hexmap/views/OverTime.h"
#include "platform/Console.h"
#include "screens/registry/GameRegister.h"

namespace Orvik::Hexmap {

namespace {

constexpr double secondsToFindAWay = 0.5;
/// From the tip of its finger to its wrist, on the ground.
constexpr Vec3 lengthOfHand{0, 0, 6};
/// From the middle of its cell to the number over it.
constexpr Vec3 heightOfArmy{0, 0, -4};

Ref<HexCellRender> WeakestEnemyOf(const HexMapManager& map, const HexCellRender& cell) {
    return WeakestOf(NeighboursOf(map.Cells(), cell, HexOwner::Red), [](const auto&) { return true; });
}

Ref<HexCellRender> StrongestBeside(const HexMapManager& map, const HexCellRender& enemy) {
    return StrongestOf(NeighboursOf(map.Cells(), enemy, HexOwner::Blue), &HexCellRender::CanMarch);
}

} // namespace

void HexMapPointer::Fields(FieldVisitor& v) {
    VISIT(v, mapManager, moveDuration, stopMovement, hand);
}

REGISTER_COMPONENT(HexMapTipMover);
REGISTER_COMPONENT(HexMapTipMoverMaxBlue);
REGISTER_COMPONENT(HexMapWayPointer);
COMPONENT_AFTER(HexMapTipAttack, HexMapPointer, from, to)

Ref<HexMapManager> HexMapPointer::Map() const {
    return mapManager ? mapManager : GetNode().GetInParents<HexMapManager>();
}

bool HexMapPointer::FindsWay() const {
    const auto map = Map();
    return map && map->currentHexMapState && Choose(*map);
}

Routine HexMapPointer::Point() {
    // Takes what follows the last colon of the runtime type's name, so the log names the subclass.
    const std::string name = Strings::Split(TypeName(typeid(*this)), ':').back();
    ShowHand(false);
    // The lobby brings the army at home up to date after it has shown the map.
    co_await NextFrame();
    const auto map = Map();
    if (!map) {
        Console::Warning("{}: No mapManager assigned.", name);
        co_return;
    }
    std::pair<Vec3, Vec3> inView;
    while (!stopMovement) {
        const auto move = Choose(*map);
        ShowHand(move.has_value());
        if (!move) {
            co_await GameSeconds(secondsToFindAWay);
            continue;
        }
        const Vec3 start = move->from->Position(), end = move->to->Position();
        // Only once for each move: the player may look elsewhere meanwhile.
        if (const std::pair way(start, end); way != inView && !The<MapInput>().dragStartCell) {
            inView = way;
            // Besides both cells, the points take in the number over the army and the wrist at
            // either end of the way, so that the hand stays in view along with its finger.
            map->Camera->GetNode().Get<CameraHexMap>()->BringIntoView(
                {start, start + heightOfArmy, end, start + lengthOfHand, end + lengthOfHand});
        }
        // Both values are read before the hand moves, because success is judged against them: a
        // conquered cell is no longer red afterwards.
        const int soldiers = move->to->State().Soldiers();
        const bool isAttack = move->to->Is(HexOwner::Red);
        // A pass lasts at least 0.01 seconds, even with a `moveDuration` of 0.
        co_await OverTime(std::max(moveDuration, 0.01f),
                          [&](float t) { GetNode().SetPosition(Math::Lerp(start, end, t)); });

        const auto& target = move->to->State();
        // An attack counts as made once the target is no longer red or its army is no longer idle.
        // A march to an own cell counts when the soldiers there have grown, say from 5 to 8.
        const bool isMade = isAttack
                                ? !move->to->Is(HexOwner::Red) || (target.armyState && !target.HasIdleArmy())
                                : target.Soldiers() > soldiers;
        // A move that leads on only prepares another one, so making it does not end the tip.
        if (!isMade || move->leadsOn)
            continue;
        Log::Info(name + ": Player moved the army, stopping tip movement.");
        if (Action() != TutorialActions::None)
            The<GameRegister>().Post(Action());
        if (!Ended())
            GetNode().SetActive(false);
        co_return;
    }
}

void HexMapPointer::ShowHand(bool shown) const {
    if (hand)
        hand->SetActive(shown);
}

// Finds the weakest red cell that passes the test and has a blue army beside it that can march.
// The second call of StrongestBeside cannot come back null, since the search has already required
// a result for that cell.
std::optional<HexMapPointer::Move> HexMapPointer::Strike(const HexMapManager& map, const CellTest& test) {
    const auto enemy = WeakestOf(map.Cells(), [&](const HexCellRender& cell) {
        return cell.Is(HexOwner::Red) && test(cell) && StrongestBeside(map, cell);
    });
    return enemy ? std::optional(Move{StrongestBeside(map, *enemy), enemy}) : std::nullopt;
}

// Prefers an enemy right beside `from`. Otherwise it heads for the own cell with the weakest enemy
// next to it: of two reachable ones beside enemies of 6 and 4 soldiers, the second. Without a
// `from`, or with no such cell in reach, there is no move.
std::optional<HexMapPointer::Move> HexMapPointer::WayOn(const HexMapManager& map,
                                                        const Ref<HexCellRender>& from) {
    if (!from)
        return {};
    if (const auto enemy = WeakestEnemyOf(map, *from))
        return Move{from, enemy};
    Ref<HexCellRender> front, weakest;
    for (const auto& cell : map.Cells()) {
        const auto enemy = cell->Is(HexOwner::Blue) ? WeakestEnemyOf(map, *cell) : nullptr;
        // The path is searched last, only for an enemy that would improve the choice. As `weakest`
        // changes only after a path is found, a front out of reach does not shut out the others.
        if (enemy && (!weakest || enemy->State().Soldiers() < weakest->State().Soldiers()) &&
            !map.FindPathToCell(*from, *cell).empty()) {
            front = cell;
            weakest = enemy;
        }
    }
    return front ? std::optional(Move{from, front}) : std::nullopt;
}

// Sends the army from a settlement to the own army at the front that faces an enemy and has the
// fewest soldiers. Without a settlement that can march, the strongest army goes by WayOn, and
// without such a front the one at home does.
std::optional<HexMapPointer::Move> HexMapTipMover::Choose(const HexMapManager& map) const {
    const auto& cells = map.Cells();
    const auto* home =
        FindIf(cells, [](const auto& cell) { return cell->CanMarch() && cell->State().HasSettlement(); });
    if (!home)
        return WayOn(map, StrongestOf(cells, &HexCellRender::CanMarch));
    // The home cell is left out, or the hand might point from it to itself.
    const auto front = WeakestOf(cells, [&](const HexCellRender& cell) {
        return *home != &cell && cell.Is(HexOwner::Blue) && cell.State().armyState &&
               WeakestEnemyOf(map, cell) && !map.FindPathToCell(**home, cell).empty();
    });
    return front ? Move{*home, front} : WayOn(map, *home);
}

std::optional<HexMapPointer::Move> HexMapTipMoverMaxBlue::Choose(const HexMapManager& map) const {
    return Strike(map, [](const HexCellRender& enemy) { return enemy.State().HasIdleArmy(); });
}

std::optional<HexMapPointer::Move> HexMapTipAttack::Choose(const HexMapManager& map) const {
    const auto& cells = map.Cells();
    // `from` and `to` are positions in the list of cells, not values of `cellId`, and `at` throws
    // for one out of range.
    const auto camp = cells.at(from), enemy = cells.at(to);
    if (!camp->Is(HexOwner::Blue) || !enemy->Is(HexOwner::Red))
        return {};
    if (camp->CanMarch())
        return Move{camp, enemy};
    // The camp is too weak to attack, so the strongest army with a path to it is sent there first.
    // The `true` sets `leadsOn`, which keeps Point going until the attack itself. The camp cannot
    // be picked as its own help, since it has just failed CanMarch.
    const auto help = StrongestOf(cells, [&](const HexCellRender& cell) {
        return cell.CanMarch() && !map.FindPathToCell(cell, *camp).empty();
    });
    return help ? std::optional(Move{help, camp, true}) : std::nullopt;
}

// An attack that can be made now goes before any march.
std::optional<HexMapPointer::Move> HexMapWayPointer::Choose(const HexMapManager& map) const {
    if (const auto attack = Strike(map, [](const auto&) { return true; }))
        return attack;
    return WayOn(map, StrongestOf(map.Cells(), &HexCellRender::CanMarch));
}

} // namespace Orvik::Hexmap
