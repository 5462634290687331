#include "lobby/hexmap/views/HexMapPointer.h"

#include "engine/time/Waits.h"
#include "foundation/log/Log.h"
#include "lobby/hexmap/views/OverTime.h"
#include "platform/Console.h"
#include "screens/registry/GameRegister.h"

namespace Orvik::Hexmap {

namespace {

std::nullopt_t NoLesson(const std::string& why) {
    Log::Info(why);
    return std::nullopt;
}

} // namespace

void HexMapPointer::Fields(FieldVisitor& v) {
    VISIT(v, mapManager, moveDuration, stopMovement, hand);
}

REGISTER_COMPONENT(HexMapTipMover);
REGISTER_COMPONENT(HexMapTipMoverMaxBlue);
COMPONENT_AFTER(HexMapTipAttack, HexMapPointer, from, to)

Routine HexMapPointer::Point() {
    ShowHand(false);
    // The lobby brings the army at home up to date after it has shown the map.
    co_await NextFrame();
    const auto map = mapManager ? mapManager : GetNode().GetInParents<HexMapManager>();
    if (!map) {
        Console::Warning("{}: No mapManager assigned.", Strings::Split(TypeName(typeid(*this)), ':').back());
        co_return;
    }
    for (bool leadsOn = true; leadsOn;) {
        const auto lesson = Choose(map->Cells());
        if (!lesson)
            co_return ShowHand(false);
        leadsOn = lesson->leadsOn;
        if (lesson->firstWait > 0)
            co_await GameSeconds(lesson->firstWait);

        const int initialArmySize = lesson->watched->State().Soldiers();
        const auto unchanged = [&] {
            return lesson->watched && lesson->watched->State().armyState &&
                   lesson->watched->State().Soldiers() == initialArmySize &&
                   (!lesson->watchesState || lesson->watched->State().HasIdleArmy());
        };
        while (!stopMovement && unchanged()) {
            ShowHand(true);
            const Vec3 from = lesson->from->Position(), to = lesson->to->Position();
            co_await OverTime(std::max(moveDuration, 0.01f),
                              [&](float t) { GetNode().SetPosition(Math::Lerp(from, to, t)); });
        }
        if (stopMovement)
            co_return;
        Log::Info(lesson->doneLine);
        if (lesson->action != TutorialActions::None)
            The<GameRegister>().Post(lesson->action);
    }
    if (!Ended())
        GetNode().SetActive(false);
}

void HexMapPointer::ShowHand(bool shown) const {
    if (hand)
        hand->SetActive(shown);
}

std::optional<HexMapPointer::Lesson> HexMapTipMover::Choose(const CellViews& cells) const {
    const auto* home =
        FindIf(cells, [](const auto& cell) { return cell->CanMarch() && cell->State().HasSettlement(); });
    if (!home)
        return NoLesson("HexMapTipMover: No suitable Blue settlement found.");
    const auto front = WeakestOf(cells, [&](const HexCellRender& cell) {
        return *home != &cell && cell.Is(HexOwner::Blue) && cell.State().armyState &&
               !NeighboursOf(cells, cell, HexOwner::Red).empty();
    });
    if (!front)
        return NoLesson("HexMapTipMover: No valid Blue target hex near Red found.");
    return Lesson{.from = *home,
                  .to = front,
                  .watched = front,
                  .firstWait = 0.5f,
                  .action = TutorialActions::MoveArmyFromSettlement1,
                  .doneLine = "HexMapTipMover: Player moved the army, stopping tip movement."};
}

std::optional<HexMapPointer::Lesson> HexMapTipMoverMaxBlue::Choose(const CellViews& cells) const {
    const auto enemy = WeakestOf(cells, [&](const HexCellRender& cell) {
        return cell.Is(HexOwner::Red) && cell.State().HasIdleArmy() &&
               !NeighboursOf(cells, cell, HexOwner::Blue).empty();
    });
    if (!enemy)
        return NoLesson("HexMapTipMoverMaxBlue: No Red hex found.");
    const auto own = StrongestOf(NeighboursOf(cells, *enemy, HexOwner::Blue),
                                 [](const HexCellRender& cell) { return cell.State().HasIdleArmy(); });
    if (!own)
        return NoLesson("HexMapTipMoverMaxBlue: No valid Blue hex near that Red hex.");
    return Lesson{.from = own,
                  .to = enemy,
                  .watched = own,
                  .watchesState = true,
                  .action = TutorialActions::MoveArmy4,
                  .doneLine = "HexMapTipMoverMaxBlue: Player moved the Blue army, stopping tip."};
}

std::optional<HexMapPointer::Lesson> HexMapTipAttack::Choose(const CellViews& cells) const {
    const auto camp = cells.at(from), enemy = cells.at(to);
    if (!camp->Is(HexOwner::Blue) || !enemy->Is(HexOwner::Red))
        return NoLesson("HexMapTipAttack: That attack has become impossible.");
    if (camp->State().Soldiers() > 1)
        return Lesson{.from = camp,
                      .to = enemy,
                      .watched = camp,
                      .watchesState = true,
                      .doneLine = "HexMapTipAttack: Player moved the army."};
    const auto map = GetNode().GetInParents<HexMapManager>();
    const auto help = StrongestOf(cells, [&](const HexCellRender& cell) {
        return cell.CanMarch() && !map->FindPathToCell(cell, *camp).empty();
    });
    if (!help)
        return NoLesson("HexMapTipAttack: Nobody can be spared for that attack.");
    return Lesson{.from = help,
                  .to = camp,
                  .watched = camp,
                  .leadsOn = true,
                  .doneLine = "HexMapTipAttack: Player sent help."};
}

} // namespace Orvik::Hexmap
