#pragma once

#include "battle/Side.h"
#include "engine/core/Find.h"
#include "engine/core/Math.h"
#include "engine/fields/Fields.h"

/// What a kind of troop or ship costs in people; also one card in a side's hand.
struct PriceUnits {
    std::string kindID;
    int price = 0;

    FIELDS(kindID, price)
};

/// Endless for a kind that has no price.
inline float CostOf(std::string_view kind, const std::vector<PriceUnits>& prices) {
    const auto* entry = FindBy(prices, &PriceUnits::kindID, kind);
    return entry ? static_cast<float>(entry->price) : std::numeric_limits<float>::infinity();
}

/// An order to put a troop or a ship on the field.
struct TroopSpawnPlace {
    Vec3 pos{0};
    std::string kind;
    Side side = Side::None;
};

/// Where in the scene a side builds.
struct UnitsBuilderData {
    std::string nameSourceAreaSide1 = "SpawnZonePlayer1(Special)";
    std::string nameSourceAreaSide2 = "SpawnZonePlayer2(Special)";
    /// Where the side's people and cards are shown.
    std::string canvasName = "Canvas";

    FIELDS(nameSourceAreaSide1, nameSourceAreaSide2, canvasName)
};
