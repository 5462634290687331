/*
 * Plays the red side in timed turns. `Update` counts the seconds while the side is active and
 * starts `Act`, a routine that lets the general speak, gathers the garrisons, and later sends one
 * attack. Between these steps it pauses and waits for its place among those who speak on the map
 * page. Both deeds go through the manager's `HandleHexCellDrop`, as the player's orders do.
 */
#include "lobby/hexmap/HexMapPlayerAI.h"

#include "engine/core/Random.h"
#include "engine/time/Waits.h"
#include "lobby/hexmap/HexMapManager.h"
#include "screens/turns/Turn.h"

namespace Orvik::Hexmap {

namespace {

// With the default interval of 60 a turn comes after 50 to 70 seconds.
constexpr float intervalSpread = 10;
// Taken off the pause that follows, so that gathering and attack stay 12 to 18 seconds apart.
constexpr float secondsToRead = 2;

WaitSeconds Pause(float least, float most) {
    return GameSeconds(The<Random>().Range(least, most));
}

} // namespace

COMPONENT(HexMapPlayerAI, isActive, interval, general)

void HexMapPlayerAI::Start() {
    // The first turn comes sooner than the later ones. Only active seconds count towards it.
    wait = The<Random>().Range(6.f, 8.f);
}

void HexMapPlayerAI::Update() {
    if (!isActive)
        return;
    sinceLastTurn += The<Clock>().Delta();
    if (sinceLastTurn < wait)
        return;
    sinceLastTurn = 0;
    // The interval should stay above the spread: a wait of zero or less would start a turn on
    // every frame.
    wait = The<Random>().Range(interval - intervalSpread, interval + intervalSpread);
    // The last turn may still be waiting, for instance behind a window, and two must not run side
    // by side.
    StopRoutines();
    Run(Act());
}

// Hiding the map ends the turn, so the general must not stand there when it is shown again.
void HexMapPlayerAI::OnDisable() {
    StopRoutines();
    if (general)
        general->GetNode().SetActive(false);
}

// He moves only before the player's eyes, and lets others speak while his men march.
Routine HexMapPlayerAI::Act() {
    if (!general)
        co_return;
    auto turn = Make<Turn>(Page::Map);
    co_await turn->Come();
    general->Show();
    co_await Pause(1, 2);
    general->DisplayMessage(1);
    co_await Pause(2, 3);
    general->DisplayMessage(2);
    co_await Pause(2, 3);

    // A window may have opened while he spoke, so he asks for a new turn before anybody marches.
    turn = Make<Turn>(Page::Map);
    co_await turn->Come();
    general->DisplayMessage(3);
    DistributeTroops();
    co_await GameSeconds(secondsToRead);
    turn.reset();
    co_await Pause(12 - secondsToRead, 18 - secondsToRead);

    turn = Make<Turn>(Page::Map);
    co_await turn->Come();
    // Nothing is awaited between this question and `AttackEnemy`, so he announces the very attack
    // that follows.
    if (FindAttack())
        general->DisplayMessage(4);
    AttackEnemy();
    co_await Pause(2, 3);
    general->Hide();
}

HexMapManager& HexMapPlayerAI::Map() const {
    return *GetNode().Get<HexMapManager>();
}

void HexMapPlayerAI::DistributeTroops() {
    const auto cells = Map().Cells();
    // The goal is the weakest blue army that has soldiers at all; empty blue cells do not draw the
    // garrisons.
    const auto target = WeakestOf(cells, [](const HexCellRender& cell) {
        return cell.Is(HexOwner::Blue) && cell.State().Soldiers() > 0;
    });
    if (!target)
        return;
    for (const auto& source : cells) {
        const auto& state = source->State();
        if (!source->Is(HexOwner::Red) || !state.HasSettlement() || state.Soldiers() <= 0 ||
            !state.HasIdleArmy())
            continue;
        // The camp is a red cell, so this order is a march and not an attack. A garrison without a
        // nearer camp stays at home.
        if (const auto camp = NearestCellToTarget(*source, *target))
            Map().HandleHexCellDrop(*source, *camp);
    }
}

Ref<HexCellRender> HexMapPlayerAI::NearestCellToTarget(const HexCellRender& from,
                                                       const HexCellRender& target) const {
    Ref<HexCellRender> nearest;
    // Starts with the distance from the garrison's own cell, so a camp has to be strictly nearer
    // to the target. Distances are straight lines; the way on foot only has to exist.
    float least = glm::distance(from.Position(), target.Position());
    for (const auto& cell : Map().Cells()) {
        const float distance = glm::distance(cell->Position(), target.Position());
        if (cell->Is(HexOwner::Red) && distance < least && !Map().FindPathToCell(from, *cell).empty()) {
            nearest = cell;
            least = distance;
        }
    }
    return nearest;
}

void HexMapPlayerAI::AttackEnemy() {
    if (const auto raid = FindAttack())
        Map().HandleHexCellDrop(*raid->from, *raid->to);
}

std::optional<Raid> HexMapPlayerAI::FindAttack() const {
    const auto cells = Map().Cells();
    // Only the first idle red army in cell order is asked. If it has no weaker neighbour there is
    // no attack, even if a later army could make one.
    const auto* attacker = FindIf(cells, [](const auto& cell) {
        return cell->Is(HexOwner::Red) && cell->State().HasIdleArmy() && cell->State().Soldiers() > 0;
    });
    if (!attacker)
        return {};
    // Strictly weaker: 7 soldiers attack 6, but not 7.
    const auto* target = FindIf(cells, [&](const auto& cell) {
        return cell->IsOpenToRaid(HexOwner::Blue, **attacker) &&
               cell->State().Soldiers() < (*attacker)->State().Soldiers();
    });
    return target ? std::optional(Raid{*attacker, *target}) : std::nullopt;
}

} // namespace Orvik::Hexmap
