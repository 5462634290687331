/*
 * Turns touches on a cell into orders for the map. A press on an idle blue army starts a drag,
 * recorded in the shared MapInput; holding moves the arrow's tip over the land, and the release
 * judges the cell underneath and either hands the order to HexMapManager or says why not. A click
 * on a red cell instead shows a short hint arrow from the nearest army that could march. State is
 * checked again at the release, as the press may be long past.
 */
#include "lobby/hexmap/views/HexCellRender.h"

#include "engine/input/PointerRouter.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Templates.h"
#include "engine/time/Waits.h"
#include "foundation/log/Log.h"
#include "foundation/sound/SoundPlayer.h"
#include "lobby/hexmap/HexMapManager.h"
#include "screens/registry/GameRegister.h"

namespace Orvik::Hexmap {

namespace {

constexpr float longestRay = 1000;
constexpr double secondsOfAHint = 0.9;
constexpr double secondsOfARefusal = 3.5;

/// The cell or the ground at that pixel. All else on the map is for the pointer only, and lets this ray
/// through.
std::optional<Hit> LandAt(Vec2 pixel) {
    const auto camera = Camera::Main();
    if (!camera)
        return {};
    const Ray ray = camera->ScreenPointToRay(pixel);
    return The<Physics>().Ray(ray.origin, ray.direction, longestRay);
}

} // namespace

bool HexCellRender::IsBusy() const {
    return HoldsOwnArmy() && !State().HasIdleArmy();
}

bool HexCellRender::CanGiveOrders() const {
    if (!Is(HexOwner::Blue) || !State().HasIdleArmy())
        return false;
    // A cell outside a map may still give orders; only a won map forbids it.
    const auto map = GetNode().GetInParents<HexMapManager>();
    return !map || !map->IsWon();
}

void HexCellRender::OnPointerDown(const PointerEvent&) {
    auto& input = The<MapInput>();
    if (!input.activate)
        return;
    if (!State().armyState)
        return Log::Info("HexCellRender: Can't start drag — no valid army here.");
    if (!Is(HexOwner::Blue))
        return Log::Info(Is(HexOwner::Neutral) ? "the neutral cell " : "the enemy cell ");
    // Sounds for a busy army too, though no drag starts; OnPointerUp then refuses it if the finger
    // has left the cell.
    SoundPlayer::PlaySound(startTouchSound);
    if (!CanGiveOrders())
        return;

    input.dragStartCell = this;
    Log::Info("Drag started from: " + GetNode().name);
    if (cursorTemplate && !input.activeCursor)
        input.activeCursor = PutUpArrow();
}

Ref<HexCursor> HexCellRender::PutUpArrow() const {
    const auto arrow = Instantiate(cursorTemplate, GetNode())->Get<HexCursor>();
    arrow->DragStart(GetNode());
    return arrow;
}

void HexCellRender::OnPointerHeld(const PointerEvent& event) {
    const auto& input = The<MapInput>();
    if (!input.activate || input.dragStartCell != this || !input.activeCursor)
        return;
    // Where the ray meets no land, the arrow stays where it was.
    if (const auto hit = LandAt(event.position))
        input.activeCursor->Drag(hit->point);
}

void HexCellRender::OnPointerUp(const PointerEvent& event) {
    // Comes before the early returns, so arrow and start cell are cleared even when the touch is
    // called off or input is switched off.
    const bool hasDragged = EndDrag();
    if (The<PointerRouter>().IsCalledOff() || !The<MapInput>().activate)
        return;
    const auto hit = LandAt(event.position);
    const auto target = hit ? hit->GetNode().Get<HexCellRender>() : nullptr;
    if (!hasDragged) {
        if (target != this && IsBusy())
            Refuse("Tabs.NotYet");
        return;
    }
    if (!target || target == this) {
        SoundPlayer::PlaySound(wrongTouchSound);
        return Log::Info(hit ? "Dropped on same cell or no valid cell." : "Dropped outside of any hex cell.");
    }

    // Told before the drop is judged, so a refused drop counts for the tutorial as well.
    TellTutorial(*target);
    const auto map = GetNode().GetInParents<HexMapManager>();
    if (!map)
        return;
    if (MayDropOn(*target, *map)) {
        SoundPlayer::PlaySound(correctTouchSound);
        map->HandleHexCellDrop(*this, *target);
    } else if (IsBusy()) {
        // Asked before the other reasons: an army attacked since the press says it is busy, even
        // if the target is also out of reach.
        Refuse("Tabs.NotYet");
    } else if (!CanMarch()) {
        Refuse("Map.LastMan");
    } else {
        // This bubble stands on the target, the ones above on the army's cell.
        target->Refuse(target->Is(HexOwner::Red) ? "Map.TooFar" : "Map.NoWay");
    }
}

void HexCellRender::Refuse(const std::string& why) {
    SoundPlayer::PlaySound(wrongTouchSound);
    if (buildingRenderer)
        Tween::ShakePosition(buildingRenderer->GetNode(), 0.35f,
                             {.strength = {0.12f, 0, 0}, .randomness = 0});
    Say(why, secondsOfARefusal);
}

void HexCellRender::Say(const std::string& key, double seconds) {
    if (!bubbleTemplate)
        return;
    // A second answer takes the place of the first, so bubbles do not pile up on a cell.
    bubble = Instantiate(bubbleTemplate, GetNode());
    bubble->GetInChildren<Wording>()->SetKey(key);
    bubble->DestroyIn(seconds);
}

void HexCellRender::OnClick(const PointerEvent&) {
    // A press on an own army has been answered already.
    if (!The<MapInput>().activate || HoldsOwnArmy())
        return;
    const auto army = Is(HexOwner::Red) && cursorTemplate ? NearestArmy() : nullptr;
    SoundPlayer::PlaySound(army ? startTouchSound : wrongTouchSound);
    if (army)
        army->Run(army->HintAt(Position()));
}

Ref<HexCellRender> HexCellRender::NearestArmy() const {
    const auto map = GetNode().GetInParents<HexMapManager>();
    Ref<HexCellRender> nearest;
    // Only a strictly nearer army replaces the one found, so of two equally near the earlier in
    // the list stays; without a map there is none.
    for (const auto& cell : map ? map->Cells() : CellViews())
        if (cell->CanMarch() && (!nearest || glm::distance(cell->Position(), Position()) <
                                                 glm::distance(nearest->Position(), Position())))
            nearest = cell;
    return nearest;
}

Routine HexCellRender::HintAt(Vec3 place) {
    auto& hint = The<MapInput>().hint;
    if (hint)
        hint->DragFinish();
    const auto arrow = hint = PutUpArrow();
    arrow->Drag(place);
    co_await GameSeconds(secondsOfAHint);
    // During the wait a new hint may have taken over or the arrow may be gone; only the hint still
    // current is ended here.
    if (arrow && arrow == The<MapInput>().hint) {
        The<MapInput>().hint = {};
        arrow->DragFinish();
    }
}

/// False where no drag began on this cell.
bool HexCellRender::EndDrag() {
    auto* input = TheIfAny<MapInput>();
    if (!input || input->dragStartCell != this)
        return false;
    input->dragStartCell = {};
    if (const auto cursor = std::exchange(input->activeCursor, {}))
        cursor->DragFinish();
    return true;
}

void HexCellRender::TellTutorial(const HexCellRender& target) const {
    if (!Is(HexOwner::Blue) || !target.Is(HexOwner::Red))
        return;
    auto& tips = The<GameRegister>();
    if (cellId == 0 && target.cellId == 5)
        tips.Post(TutorialActions::MoveArmy1);
    if (cellId == 4 && target.cellId == 8)
        tips.Post(TutorialActions::MoveArmy2);
    if (cellId == 5)
        tips.Post(TutorialActions::MoveArmy3);
}

bool HexCellRender::MayDropOn(const HexCellRender& target, const HexMapManager& map) const {
    // The opponent may have taken or attacked this cell since the press.
    if (!CanGiveOrders() || target.Is(HexOwner::Neutral))
        return false;
    if (!CanMarch()) {
        Log::Info("Small army for attack, show effect small army");
        return false;
    }
    // Neighbours need no path, so the search runs only for cells further off.
    return Touches(target) || !map.FindPathToCell(*this, target).empty();
}

} // namespace Orvik::Hexmap
