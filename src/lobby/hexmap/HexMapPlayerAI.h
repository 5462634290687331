#pragma once

#include "lobby/hexmap/views/HexCellRender.h"
#include "lobby/hexmap/views/HexMapGeneral.h"

namespace Orvik::Hexmap {

/// The red side. About once a minute its general speaks, gathers his garrisons near the player's weakest army
/// and sends one army against a weaker neighbour.
class HexMapPlayerAI : public Component {
public:
    bool isActive = false;
    float interval = 60;        ///< The mean seconds from one turn to the next.
    Ref<HexMapGeneral> general; ///< Without him the red side never moves.

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void Update() override;
    void OnDisable() override;

    void SetActiveAI(bool active) { isActive = active; }

    // The two deeds of a turn.
    void DistributeTroops();
    void AttackEnemy();
    /// The attack that `AttackEnemy` would begin, if any.
    std::optional<Raid> FindAttack() const;

private:
    Routine Act();
    HexMapManager& Map() const;
    Ref<HexCellRender> NearestCellToTarget(const HexCellRender& from, const HexCellRender& target) const;

    float sinceLastTurn = 0;
    float wait = 0;
};

} // namespace Orvik::Hexmap
