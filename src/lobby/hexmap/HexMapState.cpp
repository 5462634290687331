/*
 * Turns the state of a level into JSON text and back, and searches its cells. Reading throws on a
 * doubtful text before it hands out a state. A loaded state so has at least one cell and no null
 * in its lists, and the queries can follow the pointers untested.
 */
#include "lobby/hexmap/HexMapState.h"

#include "engine/core/Find.h"

namespace Orvik::Hexmap {

std::string HexMapState::ToJson() const {
    return ::ToJson(*this);
}

std::shared_ptr<HexMapState> HexMapState::FromJson(std::string_view text) {
    const auto json = Json::Parse(text);
    if (!json.IsObject())
        throw JsonError("it holds no map");
    // A missing key passes; one that is there must hold a list free of nulls.
    for (const auto* key : {"hexCells", "ongoingBattles"})
        if (const auto* list = json.Find(key);
            list && (list->IsNull() || std::ranges::any_of(list->Items(), &Json::IsNull)))
            throw JsonError(std::string(key) + " is null or holds a null");

    auto state = std::make_shared<HexMapState>();
    FieldReader reader;
    FieldCodec<HexMapState>::Read(*state, json, reader);
    if (state->hexCells.empty())
        throw JsonError("it has no cells");
    if (reader.foundBrokenName)
        throw JsonError("a name in it is broken");
    return state;
}

int HexMapState::SoldiersOf(HexOwner owner) const {
    int soldiers = 0;
    for (const auto& cell : hexCells)
        if (cell->owner == owner)
            soldiers += cell->Soldiers();
    return soldiers;
}

std::shared_ptr<HexCellState> HexMapState::HomeOf(const std::string& userID) const {
    // An empty id finds nobody, even where a settlement has an empty `ownerID`.
    const auto* home = FindIf(hexCells, [&](const auto& cell) {
        return cell->HasSettlement() && !userID.empty() && cell->settlementData->ownerID == userID;
    });
    return home ? *home : nullptr;
}

} // namespace Orvik::Hexmap
