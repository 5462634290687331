/*
 * Compares a node's place number with the one asked for; a node without the component does not
 * match.
 */
#include "battle/sides/buildings/PlaceForBuilding.h"

#include "engine/scene/Node.h"

COMPONENT(PlaceForBuilding, numKey, kindPlace)

bool PlaceForBuilding::Marks(const Node& node, int number) {
    const auto place = node.Get<PlaceForBuilding>();
    return place && place->numKey == number;
}
