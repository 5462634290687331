/*
 * Sets up a unit from its troop data, with half the body's width and depth as extents, and
 * computes its power from its current health and the enemy's attack material.
 */
#include "battle/troops/BaseTroop.h"

#include "battle/troops/views/TroopRenderSettings.h"

BaseTroop::BaseTroop(std::string kind, const Node& model, SharedTroopData given, Side side)
    : BaseUnit(std::move(kind), "troop", side, model, model.GetInChildren<TroopRenderSettings>()->GetNode(),
               {given->steerData.sizeXBody / 2, 1, given->steerData.sizeZBody / 2}),
      data(std::move(given)) {
    // Reads data, because given has been moved from by now.
    health = entity.Add<Health>(data->healthData);
}

float BaseTroop::GetPower(std::string_view enemyKind, const TroopData& enemy) const {
    return data->Power(Kind(), HealthAmount(), enemy.AttackMaterial(enemyKind));
}
