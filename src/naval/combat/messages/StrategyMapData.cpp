/*
 * Turns the contents of the map into the text kept in the message and back, with the same package
 * type both ways so that they match.
 */
#include "naval/combat/messages/StrategyMapData.h"

#include "naval/combat/packing/Packer.h"

namespace Tessaron::StrategyMapData {

using MapPackage = Package<std::vector<MapContent>>;

void MapStateMessage::WriteEntites(std::vector<MapContent> contents) {
    Map = Packer::PackString(MapPackage{std::move(contents)});
}

std::optional<std::vector<MapContent>> MapStateMessage::ReadEntites() const {
    return Packer::UnpackString<MapPackage>(Map).data;
}

} // namespace Tessaron::StrategyMapData
