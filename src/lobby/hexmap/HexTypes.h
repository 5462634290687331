#pragma once

#include "engine/core/Find.h"
#include "engine/core/Math.h"
#include "player/TroopKind.h"

namespace Orvik::Hexmap {

// Saves hold the numbers of these enumerations. Blue is the player, red the opponent.

enum class HexOwner { Neutral, Blue, Red };
enum class ArmyOwner { Blue, Red };
enum class ArmyStateType { Idle, Moving, Attacking, Retreating };
/// Always as the blue side sees it.
enum class BattleOutcome { Victory, Defeat, Draw };
enum class BuildingType { None = -1, StoneGuardTower, Mill, WoodGuardTower, House };
/// A kind of troop is the number that its record names as its prize. Newer kinds follow the chest.
enum class HexBonusType { None = -1, TROOP1, TROOP2, TROOP3, TROOP4, TROOP5, TROOP6, CHEST };
enum class SettlementType { Village, Town, Fort };

/// The colour of an army that is raised on a cell of that owner.
inline ArmyOwner ArmyOwnerFor(HexOwner owner) {
    return owner == HexOwner::Blue ? ArmyOwner::Blue : ArmyOwner::Red;
}

/// Null for a chest, and for a kind that does not lie on the map.
inline const TroopRecord* TroopOf(HexBonusType bonus) {
    return FindIf(TroopKind::All(), [bonus](const auto& kind) {
        return !kind.prize.look.empty() && kind.prize.saved == static_cast<int>(bonus);
    });
}

/// For reading: the kinds of troops that came after the first six.
inline bool IsAddedByData(HexBonusType bonus) {
    return TroopOf(bonus) != nullptr;
}

/// The distance between the middles of two cells that share an edge.
inline constexpr float cellSpacing = 10;

/// Whether the cells at these two places share an edge. A cell is not its own neighbour.
inline bool AreNeighbours(Vec3 a, Vec3 b) {
    const float distance = glm::distance(a, b);
    return distance > cellSpacing / 2 && distance < cellSpacing + 0.5f;
}

} // namespace Orvik::Hexmap
