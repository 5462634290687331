/*
 * Hangs a template below each place of a level, picked by the place's type and tinted for its
 * side.
 */
#include "naval/debug/map/PlaceLooks.h"

#include "battle/mode/colony/ColonyPlaceComponent.h"
#include "engine/render/drawables/Livery.h"
#include "engine/scene/Templates.h"
#include "naval/combat/level/LevelLayout.h"

namespace Tessaron {

COMPONENT(PlaceLooks, looks)

void PlaceLooks::DressAll() const {
    for (const auto& place : GetNode().GetAllInChildren<ColonyPlaceComponent>())
        Dress(place->GetNode(), place->kind, place->side);
    for (const auto& place : GetNode().GetAllInChildren<PlaceComponent>())
        Dress(place->GetNode(), place->typePlace, place->side);
}

void PlaceLooks::Dress(Node& place, const std::string& type, Side side) const {
    const auto look = Instantiate(looks.at(type), place);
    look->GetOrAdd<Livery>()->SetSide(side == Side::First ? "blue" : "red");
    // One template serves both sides: the second side's copy is turned half round, the first
    // side's stays as it is.
    if (side == Side::Second)
        look->RotateLocal(Math::up, 180);
}

} // namespace Tessaron
