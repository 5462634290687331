/*
 * Joins the cannons of one tower to the crew that turns it. Switching on or off reaches both,
 * while restarts and perks go to the cannons alone.
 */
#include "naval/ships/arms/LinkorTower.h"

#include "battle/troops/sight/ViewConeArea.h"
#include "battle/troops/towers/CrewRotateTower.h"

namespace Tessaron {

// The crew is built on `render`, so `render` has to stay declared before `crew` in the class.
LinkorTower::LinkorTower(int idSource, const Ref<Node>& model, const LinkorTowerData& data)
    : enemyParts(data.enemy.parts), render(Make<LinkorTowerRender>(model)),
      crew(Make<CrewTower>(data.crewTowerData, render,
                           Make<ViewConeArea>(data.viewTowerData, model->Parent()))) {
    std::ranges::move(ShipCannon::AllOn(idSource, *model, data), std::back_inserter(cannons));
}

void LinkorTower::Activate(const OwnerFilter& enemies, Side side) {
    for (const auto& cannon : cannons)
        cannon->Activate(enemies, side);
    // The crew picks by the filter of tower targets, not by `enemies`, which goes to the cannons.
    crew->Activate(TowerTargetsOf(side), enemyParts);
}

void LinkorTower::Deactivate() {
    for (const auto& cannon : cannons)
        cannon->Deactivate();
    crew->Deactivate();
}

void LinkorTower::Restart() {
    for (const auto& cannon : cannons)
        cannon->Restart();
}

void LinkorTower::AddPerk(const PerkData& perkData) {
    for (const auto& cannon : cannons)
        cannon->AddPerk(perkData);
}

} // namespace Tessaron
