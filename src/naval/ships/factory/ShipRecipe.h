#pragma once

#include "naval/ships/BaseShip.h"
#include "naval/ships/factory/SourceShipsData.h"

#include <span>

namespace Tessaron {

/// Where the template and the record of one kind lie, and which class is built from them and set up.
struct ShipRecipe {
    const char* kind;
    Ref<Node> SourceShipsData::* prefab;
    const BaseShipData& (*record)(const SourceShipsData&);
    /// Reads the record's numbers over those that it has.
    void (*read)(SourceShipsData&, const Json& numbers, FieldReader&);
    const CapturerColonyData* (*capturer)(const SourceShipsData&);
    Owned<BaseShip> (*make)(const char* kind, const Ref<Node>& model, const SourceShipsData&, Side);
    bool isSold = true;

    /// In the order of the pools.
    static std::span<const ShipRecipe> All();
    /// Null for a text that is not exactly a kind.
    static const ShipRecipe* Find(std::string_view kind);

    /// What the model lacks to become such a ship; empty where it has all.
    std::string LackOf(const Node& model, const SourceShipsData& data) const;
};

} // namespace Tessaron
