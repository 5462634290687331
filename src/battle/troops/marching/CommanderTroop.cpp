/*
 * Two routines watch for reasons to halt and share the flag viewbeach. One polls the view boxes,
 * which refresh their lists on their own timers, and raises a start or stop when the answer
 * changes. The other casts a ray ahead for the wall of the colony; on finding it, it sets the
 * flag, raises the last stop and ends, and the first routine then leaves its loop without raising
 * anything more.
 */
#include "battle/troops/marching/CommanderTroop.h"

#include "battle/troops/sight/ViewRayArea.h"
#include "platform/Console.h"

namespace {

constexpr double secondsBetweenLooks = 0.02;
constexpr auto edgeOfColony = "colonywall";

} // namespace

CommanderTroop::CommanderTroop(Ref<Node> model, CommanderTroopData given)
    : body(std::move(model)), data(std::move(given)),
      viewBoxSideLeft(InitializeViewBoxArea(data.nameViewBoxSideLeft)),
      viewBoxSideRight(InitializeViewBoxArea(data.nameViewBoxSideRight)),
      viewBoxForward(InitializeViewBoxArea(data.nameViewBoxForward)) {}

Owned<ViewBoxArea> CommanderTroop::InitializeViewBoxArea(const std::string& name) const {
    // An empty name means that the box is not wanted, so it gives null without a warning.
    // SeesEnemyIn reads a null box as one without enemies.
    if (name.empty())
        return {};
    const auto node = body->FindBelow(name, Among::All);
    if (!node)
        Console::Warning("ViewBoxArea named '{}' not found in children of {}", name, body->name);
    else if (!node->Get<BoxCollider>())
        Console::Warning("No BoxCollider found on '{}' for ViewBoxArea initialization.", name);
    else
        return Make<ViewBoxArea>(node);
    return {};
}

void CommanderTroop::Activate(Side side, bool lookSide) {
    // Cleared before the routines start, or a lookout that had reached the wall would end its new
    // watch at the first look.
    viewbeach = false;
    for (auto* box : {viewBoxSideLeft.get(), viewBoxSideRight.get(), viewBoxForward.get()})
        if (box)
            box->Activate({data.tagEnemie}, LivingEnemiesOf(side));
    lookEnemies = StartTask(ViewEnemies(lookSide));
    lookBeach = StartTask(ViewEnemyBeach(side));
}

void CommanderTroop::Deactivate() {
    lookEnemies.reset();
    lookBeach.reset();
    for (auto* box : {viewBoxSideLeft.get(), viewBoxSideRight.get(), viewBoxForward.get()})
        if (box)
            box->Deactivate();
}

// The tag is compared again because a box lists all parts of the object it found, and a part may
// have gone since that look.
bool CommanderTroop::SeesEnemyIn(const Owned<ViewBoxArea>& box) const {
    return box && std::ranges::any_of(box->PartObjects(), [this](const auto& part) {
               return part && part->tag == data.tagEnemie;
           });
}

// Each look that finds nothing takes a frame.
Routine CommanderTroop::ViewEnemies(bool lookSide) {
    co_await NextFrame(); // until the boxes have been looked into
    // Starting from false, a first look that is clear raises a start, while one that is blocked
    // raises nothing.
    for (bool marching = false;;) {
        bool clear = !lookSide || !(SeesEnemyIn(viewBoxSideLeft) || SeesEnemyIn(viewBoxSideRight));
        if (clear && lookSide)
            co_await NextFrame();
        clear = clear && !SeesEnemyIn(viewBoxForward);
        if (clear)
            co_await NextFrame();

        // Asked after the waits above, during which the other routine may have set the flag;
        // otherwise a start could follow the final stop.
        if (viewbeach)
            break;
        if (std::exchange(marching, clear) != clear)
            (clear ? onStartEngine : onStopEngine).Raise();
        co_await GameSeconds(secondsBetweenLooks);
    }
}

Routine CommanderTroop::ViewEnemyBeach(Side side) {
    co_await GameSeconds(1);
    while (true) {
        const Vec3 front = body->Position() + MarchDirection(side) * data.sizeZShip;
        const auto part = ViewRayArea::GetLook<PartObject>(front, body->Forward(), data.distanceLookBeach,
                                                           data.layersBeach);
        if (part && part->tag == edgeOfColony) {
            viewbeach = true;
            onStopEngine.Raise();
            break;
        }
        co_await GameSeconds(secondsBetweenLooks);
    }
}
