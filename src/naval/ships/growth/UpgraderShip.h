#pragma once

#include "naval/ships/factory/SourceShipsData.h"
#include "player/profile/GroupUnitInfo.h"

namespace Tessaron {

/// Turns the ranks of a ship's slots into the numbers of its kind.
class UpgraderShip {
public:
    // The slots that take parts.
    static constexpr auto attack = "attack", defence = "defence", captured = "captured", speed = "speed",
                          rotate = "rotate", explosion = "explosion";
    // What else grows, each with the rank of one of those.
    static constexpr auto radiusExplosion = "radius_explosion", rotateTower = "rotateTower",
                          repair = "repair";

    /// Whether that kind takes parts of that name.
    static bool IsPartName(std::string_view idShip, std::string_view namePart);

    /// Whether it is told what the ranks of that kind do.
    static bool CanGrow(SourceShipsData& ships, std::string_view kind);
    /// For speeds and the radius, what the rank adds; for the other slots, the grown value; else 0.
    static float DeltaValue(std::string_view ship, std::string_view slot, int rank, float baseValue,
                            int baseRank);
    /// The number of the kind that the slot grows; 0 where it has none.
    static float BaseValue(const SourceShipsData& ships, std::string_view kind, std::string_view slotName);
    /// Grows the record of that kind, each time anew. A slot that the unit lacks has rank 0; null does
    /// nothing.
    static void Customize(SourceShipsData& ships, std::string_view kind, const GroupUnitInfo::Unit* unit);

    /// Growth by a share that shrinks from rank to rank, in whole numbers.
    static float CalcK(int rank, float baseValue, float minPrecent);
    /// Growth by nearly even steps.
    static float CalcKFix(int rank, float baseValue, float minPrecent);
    static float CalcPowerUpPrecent(int baseRank, float baseUprecent);
    static float AddCaptured(int startRank, int rank, float baseValue);
};

} // namespace Tessaron
