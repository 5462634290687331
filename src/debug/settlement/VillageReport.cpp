/*
 * Follows how a village fares and sums it up in a short text. Each frame it compares the stocks of
 * bread and wood with the last ones, and at longer intervals it checks whether figures that should
 * walk get anywhere. The text is put together when the loop quits, so the page has to live until
 * then or the report be destroyed before it.
 */
#include "debug/settlement/VillageReport.h"

#include "engine/core/Loop.h"
#include "engine/navigation/NavAgent.h"
#include "settlement/page/BasePage.h"
#include "settlement/people/CitizenController.h"
#include "settlement/people/CitizenWaveSpawner.h"
#include "settlement/people/UnitSpawner.h"
#include "settlement/walls/ColonyUpgrade.h"

namespace {

constexpr float secondsBetweenLooks = 0.5f;
constexpr float secondsUntilStuck = 5;
constexpr float leastStep = 0.05f;

// A citizen knows himself whether he should walk; for other figures, having a path counts as the
// intention.
bool ShouldWalk(const NavAgent& agent) {
    const auto citizen = agent.GetNode().Get<CitizenController>();
    return citizen ? citizen->ShouldWalk() : agent.HasPath();
}

} // namespace

// The page member is declared before the stocks and so is ready when they read it. They start from
// the present stock, so what was there at the beginning does not count as made.
VillageReport::VillageReport(Ref<BasePage> watched)
    : page(std::move(watched)), bread{page->Settlement().State->mill->currentBread},
      wood{page->Settlement().State->cutblock->currentWood} {
    The<Loop>().onQuit.Add(*this, [this] { fmt::print("{}", Text()); });
}

void VillageReport::LateUpdate() {
    const auto& state = *page->Settlement().State;
    // Only growth between two frames counts: a stock going 10, 14, 9, 12 adds 4, 0 and 3, which
    // makes 7.
    bread.See(state.mill->currentBread);
    wood.See(state.cutblock->currentWood);
    if (The<Clock>().Time() >= nextLook)
        WatchFigures();
}

void VillageReport::WatchFigures() {
    const float now = The<Clock>().Time();
    nextLook = now + secondsBetweenLooks;
    for (const auto& agent :
         page->Settlement().unitSpawner->GetNode().GetAllInChildren<NavAgent>(Among::All)) {
        const Node& figure = agent->GetNode();
        auto& standing = figures[&figure];
        // The place moves on only after a step of more than 0.05, so a slow walker's small steps
        // add up: 0.02 per look resets the timer at the third. A figure once found stuck keeps
        // that mark even if it walks on.
        if (!agent->IsLive() || !ShouldWalk(*agent) ||
            glm::distance(figure.Position(), standing.place) > leastStep)
            standing = {figure.Position(), now, standing.stuck};
        else if (now - standing.since >= secondsUntilStuck)
            standing.stuck = true;
    }
}

int VillageReport::CountCitizens() const {
    const Node& village = page->Settlement().GetNode();
    const auto& waiting = village.GetInChildren<CitizenWaveSpawner>()->Waiting();
    // Those who still wait at the spawner do not count as citizens of the village yet.
    return std::ranges::count_if(village.GetAllInChildren<CitizenController>(),
                                 [&](const auto& citizen) { return !Holds(waiting, citizen); });
}

std::string VillageReport::Text() const {
    const auto& settlement = page->Settlement();
    const std::pair<const char*, int> lines[] = {
        {"tutorial", settlement.State->stageTutorialComplete},
        {"population", settlement.State->currentPopulation},
        {"citizens", CountCitizens()},
        {"bread made", bread.total},
        {"wood made", wood.total},
        {"army", settlement.player->ArmySize()},
        {"walls", page->Walls().CountWall()},
        {"stuck", std::ranges::count_if(figures, [](const auto& figure) { return figure.second.stuck; })}};
    std::string text;
    for (const auto& [name, count] : lines)
        text += fmt::format("{}: {}\n", name, count);
    return text;
}
