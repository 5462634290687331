/*
 * Launches ships out of one pool for each recipe. `Spawn` picks the pool and takes a ship, and the
 * pool calls back into `Create` when it has to build one. That callback takes no arguments, so the
 * side reaches it through `buildsFor`.
 */
#include "naval/ships/factory/SourceShips.h"

#include "engine/core/Strings.h"
#include "engine/scene/Templates.h"
#include "naval/ships/factory/ShipRecipe.h"
#include "platform/Console.h"

namespace Tessaron {

namespace {

// The second search relies on the table having a shun, for its result is not tested.
const ShipRecipe& RecipeOrShun(std::string_view kind) {
    const auto* recipe = ShipRecipe::Find(kind);
    return recipe ? *recipe : *ShipRecipe::Find(ShipKind::shun);
}

// Logs the reason itself, so that callers need only return null.
bool IsFit(const Ref<Node>& model, const ShipRecipe& recipe, const SourceShipsData& data) {
    if (!model) {
        Console::Error("There is no template for the {}.", recipe.kind);
        return false;
    }
    const auto lack = recipe.LackOf(*model, data);
    if (!lack.empty())
        Console::Error("{} cannot become a {}: it lacks its {}.", model->name, recipe.kind, lack);
    return lack.empty();
}

} // namespace

// The base is initialized before the members, so `hoowerData` is read before `given` is moved into
// `data`.
SourceShips::SourceShips(const Ref<Node>& model, SourceShipsData given, bool collectStats)
    : SourceUnits(model, given.hoowerData, "ship"), data(std::move(given)), collectStats(collectStats) {
    for (const auto& recipe : ShipRecipe::All())
        pools.push_back(Make<CacherObjects<BaseShip>>(
            [this, kind = recipe.kind] { return Create(buildsFor, Math::zero, kind); }, mostOfOneKind));
}

Ref<BaseShip> SourceShips::Spawn(Vec3 pos, std::string_view kindShip, Side side) {
    const auto* recipe = ShipRecipe::Find(Strings::ToLower(kindShip));
    if (!recipe || !recipe->isSold || !CanSpawn())
        return {};
    // Has to be set before `GetObject`, which may build a ship for this side.
    buildsFor = side;
    // The distance from the first recipe is the index of the pool: the third recipe leads to pool
    // 2.
    const auto ship = pools[recipe - ShipRecipe::All().data()]->GetObject();
    if (ship)
        Launch(*ship, pos.x, side);
    return ship;
}

void SourceShips::Launch(BaseShip& ship, float x, Side side) const {
    // The ship is placed before it is activated, since a captain such as `DogBehaviour` takes the
    // place of his activation as his home. `Refit` comes between them because a pooled ship may
    // have been out before.
    ship.Transform()->SetRotation(Facing());
    ship.Transform()->SetPosition({x, zone->Position().y, zone->Position().z});
    DrawPeopleTo(ship.Transform(), side);
    ship.Refit(side);
    ship.Activate();
}

Owned<BaseShip> SourceShips::Create(Side side, Vec3 startPos, std::string_view kindShip) const {
    const auto& recipe = RecipeOrShun(kindShip);
    const auto& pattern = data.*recipe.prefab;
    // Tested on the template, so that an unfit one leaves no copy in the scene. The copy is tested
    // again in `CreateOn`, with the same recipe and data.
    if (!IsFit(pattern, recipe, data))
        return {};
    auto ship = CreateOn(Instantiate(pattern, startPos, Facing()), recipe.kind, data, side);
    ship->collectStats = collectStats;
    return ship;
}

Owned<BaseShip> SourceShips::CreateOn(const Ref<Node>& model, std::string_view kindShip,
                                      const SourceShipsData& data, Side side) {
    const auto& recipe = RecipeOrShun(kindShip);
    if (!IsFit(model, recipe, data))
        return {};
    return recipe.make(recipe.kind, model, data, side);
}

std::vector<Ref<IShip>> SourceShips::GetShips() const {
    std::vector<Ref<IShip>> ships;
    for (const auto& pool : pools)
        ships.insert(ships.end(), pool->All().begin(), pool->All().end());
    return ships;
}

} // namespace Tessaron
